import type { Screens } from '@/services/state/feature';
import { PaymentOptions } from './options/PaymentOptions';
import { CustomWebview } from './pages/CustomWebview';
import { PINVoucher } from './pages/PINVoucher';
import { WalletPage } from './pages/WalletPage';
import { VoucherScanningScreen } from './voucherSheet/VoucherScanningScreen';

export const screens: Screens = {
  PAYMENT_OPTIONS: () => PaymentOptions,
  CustomWebview: () => CustomWebview,
  WALLET_PAYMENT: () => WalletPage,
  TOP_UP_MOVRA_WEBVIEW: () => WalletPage,
  PIN_VOUCHERS: () => PINVoucher,
  VOUCHER_SCANNING_SCREEN: () => VoucherScanningScreen,
};
