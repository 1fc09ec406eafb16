declare module '@/services/navigation' {
  interface RouteParams {
    ACTIVATION_COMPLETED: { isInAppp?: boolean } | undefined;
    ACTIVATION_COMPLETE_IN_APP: { isInAppp: true };
  }
}
export {};
