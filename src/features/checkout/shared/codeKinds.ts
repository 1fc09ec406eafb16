/** All in which the two codes differ. A cart takes one of them. */
export const codeKinds = {
  promo: {
    field: 'couponCode',
    other: 'referral',
    /** How the cart service's error begins when it no longer takes this code. */
    errorPrefix: 'PROMO_CODE',
    event: 'event_promo_code_submitted',
    eventField: 'promoCode',
    title: 'checkout_promocode',
    invitation: 'checkout_summary_discount',
    entryTitle: 'checkout_summary_promo_code_sub_title',
    removeTitle: 'checkout_summary_promo_remove_title_heading',
    removeQuestion: 'checkout_summary_promo_code_remove_title_sub_heading',
    expired: 'checkout_summary_promo_code_expired_msg',
    ids: {
      title: 'checkoutpromoCodeTxtMsg',
      code: 'checkoutUsePromoTextId',
      note: 'checkoutPromoAmountTextId',
      add: 'csAddPromoIconId',
      remove: 'csRemovePromoIconId',
    },
  },
  referral: {
    field: 'promoCode',
    other: 'promo',
    errorPrefix: 'REFERRAL_CODE',
    event: 'event_referral_code_submitted',
    eventField: 'referralCode',
    title: 'checkout_referral_code',
    invitation: 'checkout_summary_use_referral_code_text',
    entryTitle: 'checkout_summary_refferal_sub_title',
    removeTitle: 'checkout_summary_refferal_remove_title_heading',
    removeQuestion: 'checkout_summary_refferal_remove_title_sub_heading',
    expired: 'checkout_summary_referral_code_expired_msg',
    ids: {
      title: 'checkoutReferralCodeTxtMsg',
      code: 'checkoutUseReferralTextId',
      note: 'checkoutPromoDiscountTextId',
      add: 'csAddReferralIconId',
      remove: 'csRemoveReferralIconId',
    },
  },
} as const;
