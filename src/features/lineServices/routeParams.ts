declare module '@/services/navigation' {
  interface RouteParams {
    PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN:
      | {
          /** The delivery must belong to this order. */
          orderNumber?: string | number | null;
          /** Without it the note on the device says whether the courier is paid in cash. */
          isCOD?: boolean;
          isInAppp?: boolean;
          orderType?: string;
        }
      | undefined;
  }
}

export {};
