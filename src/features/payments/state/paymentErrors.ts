import type { HttpFailure } from '@/services/gateway/failure';
import type { PaymentError } from './refusedCode';

type Maker = (error: PaymentError) => { type: string; payload: PaymentError };

const replyOf = (failure: unknown) => (failure as HttpFailure | undefined)?.response;

/** The error action carries the whole failed answer, or an empty record when none came. */
export const withReply = (error: Maker) => (failure: unknown) => error(replyOf(failure) ?? {});

/** The same, but of an answer that the service itself counts as a success only the body. */
export const withRefusal =
  (error: Maker, unanswered: PaymentError = {}) =>
  (failure: unknown) => {
    const reply = replyOf(failure);
    if (!reply) return error(unanswered);
    return error(reply.status < 300 ? reply.data || {} : reply);
  };
