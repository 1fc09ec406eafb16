import type { Visits } from '@/services/visits';

const moving = { params: { msisdn: '7712345678' } };

export const visits: Visits = {
  INPUT_KIVO_AGREEMENT: moving,
  INPUT_KIVO_OTP_VALIDATOR: moving,
  INPUT_KIVO_MNP_ERROR_PAGE: { params: { erorCode: '24||26' } },
  KYC_DOCUMENT_CHECK: {
    params: {
      kycData: {
        kyc2Status: 'REJECTED',
        kyc2RejectionReason: { docStatus: 'PERSONAL', rejectionReason: 'PRJ_Others' },
        finalKyc1ExpectedDuration: '2099-01-05',
      },
    },
  },
};
