import type { Screens } from '@/services/state/feature';
import { TopUpCredits } from './amount/TopUpCredits';
import { Voucher } from './amount/Voucher';
import { TopUpFromHomeScreen } from './hub/TopUpFromHomeScreen';
import { AddCreditCard } from './payment/AddCreditCard';
import { TopUp } from './payment/TopUp';
import { CreditTransfer } from './transfer/CreditTransfer';
import { CreditTransferOtpValidation } from './transfer/CreditTransferOtpValidation';
import { DataTransfer } from './transfer/DataTransfer';

export const screens = {
  TOP_UP_MAIN: () => TopUpFromHomeScreen,
  TOP_UP_CREDITS: () => TopUpCredits,
  TOPUP_VOUCHER: () => Voucher,
  ADD_CREDIT_CARD: () => AddCreditCard,
  TOP_UP_MOVRA: () => TopUp,
  CREDIT_TRANSFER: () => CreditTransfer,
  CREDIT_TRANSFER_OTP_VALIDATION: () => CreditTransferOtpValidation,
  DATA_TRANSFER: () => DataTransfer,
} satisfies Screens;
