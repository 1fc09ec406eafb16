/**
 * How one request ended. An error is absent when the request was never sent, or its worker said nothing.
 * Void: another request or a sign-out took its place, and nobody is to act on it.
 */
export type Outcome<Answer, Failure = unknown> =
  { is: 'answer'; answer: Answer } | { is: 'error'; error?: Failure } | { is: 'void' };

export const answered = <Answer>(answer: Answer) => ({ is: 'answer', answer }) as const;

export const failed = <Failure = never>(error?: Failure) => ({ is: 'error', error }) as const;

export const VOID = { is: 'void' } as const;
