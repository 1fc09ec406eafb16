import type { Visits } from '@/services/visits';
import { creditGiftBody } from './state/giftBodies';

const phoneNo = '7701000001';

export const visits: Visits = {
  ADD_CREDIT_CARD: { params: { payableAmount: 5000 }, as: '7701000602' },
  CREDIT_TRANSFER: { params: { profile: { phoneNo } } },
  CREDIT_TRANSFER_OTP_VALIDATION: {
    params: {
      msisdn: phoneNo,
      data: creditGiftBody({ amount: 1000, source: phoneNo, target: '7701000801' }),
    },
  },
  DATA_TRANSFER: { params: { profile: { phoneNo } } },
};
