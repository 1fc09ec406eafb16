declare module '@/services/navigation' {
  interface RouteParams {
    ACTIVATION_ERROR_SCREEN: {
      errorMsg?: string;
      /** Kivo's reasons for keeping the number, joined by "||". */
      errorCode?: string;
      customerType?: string;
      isInAppp?: boolean;
      orderType?: string | null;
    };
  }
}
export {};
