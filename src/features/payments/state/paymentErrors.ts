import type { HttpFailure } from '@/services/gateway/failure';
import type { PaymentError } from './refusedCode';

type Maker = (error: PaymentError) => { type: string; payload: PaymentError };

/** The error action with the whole answer, or with the body alone where the status is a success. */
export const withRefusal =
  (error: Maker, unanswered: PaymentError = {}) =>
  (failure: unknown) => {
    const reply = (failure as HttpFailure | undefined)?.response;
    if (!reply) return error(unanswered);
    return error(reply.status < 300 ? reply.data || {} : reply);
  };
