export class Answer {
  constructor(
    readonly status: number,
    readonly body?: unknown,
    readonly headers: Record<string, string> = {},
    /** Why the call is against the rules of the service. */
    readonly refusal?: string,
  ) {}
}

/** Any answer but 200 with JSON. It can be returned or thrown. */
export const answer = (status: number, body?: unknown, headers?: Record<string, string>) =>
  new Answer(status, body, headers);

export const page = (html: string) => answer(200, html, { 'content-type': 'text/html; charset=utf-8' });

/**
 * For a call that the app must never make: a missing field, an unknown address. It is written to the
 * console, and the journey that made it fails. What users can bring about (a wrong code, a taken
 * number) is an `answer` instead.
 */
export const refuse = (status: number, reason: string): never => {
  throw new Answer(status, { error: reason }, {}, reason);
};
