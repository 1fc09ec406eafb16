/** Milliseconds for which a user is kept waiting by a service that he can do without. */
export const SERVICE_PATIENCE = 8000;

/** Milliseconds after which a call that may be repeated is taken for lost: somebody may wait behind a loader. */
export const SEEMS_LOST = 12_000;

/** Fails with "timeout" when the answer takes longer. */
export const withTimeLimit = <Answer>(answer: Promise<Answer>, milliseconds: number) => {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('timeout')), milliseconds);
  });
  return Promise.race([answer, limit]).finally(() => clearTimeout(timer));
};
