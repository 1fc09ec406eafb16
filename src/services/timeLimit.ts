/** Fails with "timeout" when the answer takes longer. */
export const withTimeLimit = <Answer>(answer: Promise<Answer>, milliseconds: number) => {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('timeout')), milliseconds);
  });
  return Promise.race([answer, limit]).finally(() => clearTimeout(timer));
};
