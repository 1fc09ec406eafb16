declare module '@/services/navigation' {
  interface RouteParams {
    POLLING_SCREEN:
      { isInAppp?: boolean; isWorkingOnRequest?: boolean; orderType?: string | null } | undefined;
  }
}
export {};
