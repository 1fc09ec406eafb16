import type { Screens } from '@/services/state/feature';
import { PaymentOptions } from './options/PaymentOptions';
import { CustomWebview } from './pages/CustomWebview';
import { PINVoucher } from './pages/PINVoucher';
import { WalletPage } from './pages/WalletPage';
import { AddCard } from './savedCards/AddCard';
import { PaymentSettings } from './savedCards/PaymentSettings';
import { VoucherScanningScreen } from './voucherSheet/VoucherScanningScreen';

export const screens = {
  PAYMENT_OPTIONS: () => PaymentOptions,
  PAYMENT_SETTINGS: () => PaymentSettings,
  PAYMENT_SETTINGS_ADD_CARD_ROUTE: () => AddCard,
  CustomWebview: () => CustomWebview,
  WALLET_PAYMENT: () => WalletPage,
  TOP_UP_MOVRA_WEBVIEW: () => WalletPage,
  PIN_VOUCHERS: () => PINVoucher,
  VOUCHER_SCANNING_SCREEN: () => VoucherScanningScreen,
} satisfies Screens;
