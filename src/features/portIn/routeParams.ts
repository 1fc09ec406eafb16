import '@/services/navigation';

declare module '@/services/navigation' {
  interface RouteParams {
    /** Once the identity is accepted the screen goes back and calls `moveToPaymentOption`. */
    PROFILE_CHECK: { moveToPaymentOption?: () => void; userId?: string } | undefined;
  }
}
