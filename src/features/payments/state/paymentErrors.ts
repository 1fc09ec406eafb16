import type { HttpFailure } from '@/services/gateway/failure';
import type { PaymentError } from './refusedCode';

type Maker = (error: PaymentError) => { type: string; payload: PaymentError };

const replyOf = (failure: unknown) => (failure as HttpFailure | undefined)?.response;

/** The whole failed answer, but of one that the service itself counts as a success only the body. */
export const withRefusal =
  (error: Maker, unanswered: PaymentError = {}) =>
  (failure: unknown) => {
    const reply = replyOf(failure);
    if (!reply) return error(unanswered);
    return error(reply.status < 300 ? reply.data || {} : reply);
  };
