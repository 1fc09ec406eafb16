import type { AddonOffer } from './state/offers';
import type { AbroadType, ZoneCountry } from './state/zones';

type Abroad = {
  /** Its first element holds the offers of that type. */
  data: AddonOffer[][];
  type: AbroadType;
  /** A subscriber asks, and no newcomer. */
  isFromInApp?: boolean;
};

declare module '@/services/navigation' {
  interface RouteParams {
    MANAGE_ADDON:
      | {
          isCurrentPlanValid?: boolean;
          eligibleForVedizAruvurOffer?: boolean;
        }
      | undefined;
    ADD_ON_SELECTION: { isDataUnlimited?: boolean } | undefined;
    ADD_ON_COUNTRY_LIST: Abroad & { isEligibleCountries?: boolean };
    ROAMING_DETAILS: Abroad & { country: ZoneCountry };
  }
}
