import type { HttpFailure } from '@/services/gateway/failure';
import type { PaymentError } from './refusedCode';

type Maker = (error: PaymentError) => { type: string; payload: PaymentError };

const replyOf = (failure: unknown) => (failure as HttpFailure | undefined)?.response;

/** The error action with the whole answer, or with the body alone where the status is a success. */
export const withRefusal =
  (error: Maker, unanswered: PaymentError = {}) =>
  (failure: unknown) => {
    const reply = replyOf(failure);
    if (!reply) return error(unanswered);
    return error(reply.status < 300 ? reply.data || {} : reply);
  };
