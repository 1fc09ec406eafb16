import { createAction } from '@reduxjs/toolkit';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { serverCall, withFailure } from '@/services/state/tasks';

export const ExchangeSource = { BANNER: 'banner', SETTINGS: 'settings' } as const;
type Source = (typeof ExchangeSource)[keyof typeof ExchangeSource];

/** Data in GB, voice in minutes. */
export type AssetExchangeParameters = {
  featureEnabled: boolean;
  /** The settings offer the exchange when the plan ends within so many days. */
  eligibleDaysBeforeExpiry: number;
  lowDataThreshold: number;
  lowVoiceThreshold: number;
  [field: string]: unknown;
};
export type AssetExchangeEligibility = { eligible: boolean };

/** What was exchanged: data for minutes, or minutes for data. */
export type ExchangedAssets = {
  dataCharge?: number;
  voiceGrant?: number;
  voiceCharge?: number;
  dataGrant?: number;
};

export const assetExchangeParametersRequestAction = createAction('ASSET_EXCHANGE_PARAMETERS_REQUEST');
export const assetExchangeParametersResponseAction = createAction<AssetExchangeParameters>(
  'ASSET_EXCHANGE_PARAMETERS_RESPONSE',
);
export const assetExchangeParametersErrorAction = createAction<unknown>('ASSET_EXCHANGE_PARAMETERS_ERROR');
export const assetExchangeEligibilityRequestAction = createAction('ASSET_EXCHANGE_ELIGIBILITY_REQUEST');
export const assetExchangeEligibilityResponseAction = createAction<AssetExchangeEligibility>(
  'ASSET_EXCHANGE_ELIGIBILITY_RESPONSE',
);
export const assetExchangeEligibilityErrorAction = createAction<unknown>('ASSET_EXCHANGE_ELIGIBILITY_ERROR');
export const assetExchangeResponseAction = createAction<ExchangedAssets>('ASSET_EXCHANGE_RESPONSE');
export const assetExchangeClearRequest = createAction('ASSET_EXCHANGE_CLEAR_REQUEST');
export const assetExchangeSetSettingsEnabled = createAction<boolean>('ASSET_EXCHANGE_SET_SETTINGS_ENABLED');
export const assetExchangeSetInitiationLocation = createAction<Source>(
  'ASSET_EXCHANGE_SET_INITIATION_LOCATION',
);

type AssetExchange = {
  assetExchangeParameters: AssetExchangeParameters | null;
  assetExchangeParametersLoading: boolean;
  assetExchangeParametersError: unknown;
  /** Empty while it is asked for: that counts as not eligible. */
  assetExchangeEligibility: AssetExchangeEligibility | null;
  assetExchangeEligibilityLoading: boolean;
  assetExchangeEligibilityError: unknown;
  /** The answer of the last exchange, until it has been shown. */
  assetExchangeRequest: ExchangedAssets | null;
  assetExchangeSettingsEnabled: boolean;
  assetExchangeInitiationLocation: Source;
};

const initial: AssetExchange = {
  assetExchangeParameters: null,
  assetExchangeParametersLoading: false,
  assetExchangeParametersError: null,
  assetExchangeEligibility: null,
  assetExchangeEligibilityLoading: false,
  assetExchangeEligibilityError: null,
  assetExchangeRequest: null,
  assetExchangeSettingsEnabled: false,
  assetExchangeInitiationLocation: ExchangeSource.BANNER,
};

/** The exchange of data for minutes, and the reverse. */
export const assetExchangeReducer = slice(initial, on => {
  on(assetExchangeParametersRequestAction, { assetExchangeParametersLoading: true });
  on(assetExchangeParametersResponseAction, assetExchangeParameters => ({
    assetExchangeParameters,
    assetExchangeParametersLoading: false,
    assetExchangeParametersError: null,
  }));
  on(assetExchangeParametersErrorAction, assetExchangeParametersError => ({
    assetExchangeParametersLoading: false,
    assetExchangeParametersError,
  }));
  on(assetExchangeEligibilityRequestAction, {
    assetExchangeEligibility: null,
    assetExchangeEligibilityLoading: true,
  });
  on(assetExchangeEligibilityResponseAction, assetExchangeEligibility => ({
    assetExchangeEligibility,
    assetExchangeEligibilityLoading: false,
    assetExchangeEligibilityError: null,
  }));
  on(assetExchangeEligibilityErrorAction, assetExchangeEligibilityError => ({
    assetExchangeEligibility: null,
    assetExchangeEligibilityLoading: false,
    assetExchangeEligibilityError,
  }));
  on(assetExchangeResponseAction, assetExchangeRequest => ({ assetExchangeRequest }));
  on(assetExchangeClearRequest, { assetExchangeRequest: null });
  on(assetExchangeSetSettingsEnabled, assetExchangeSettingsEnabled => ({ assetExchangeSettingsEnabled }));
  on(assetExchangeSetInitiationLocation, assetExchangeInitiationLocation => ({
    assetExchangeInitiationLocation,
  }));
});

const PARAMETERS = '/asset-exchange/parameters';
const ELIGIBILITY = '/asset-exchange/eligibility/{0}';

export const getAssetExchangeParameters = serverCall(
  (_nothing: void) => record<AssetExchangeParameters>(gateway.get(at('myplanCached', PARAMETERS))),
  assetExchangeParametersRequestAction,
  assetExchangeParametersResponseAction,
  withFailure(assetExchangeParametersErrorAction),
);

export const getAssetExchangeEligibility = serverCall(
  (msisdn: string) => record<AssetExchangeEligibility>(gateway.get(at('myplan', ELIGIBILITY, msisdn))),
  () => assetExchangeEligibilityRequestAction(),
  assetExchangeEligibilityResponseAction,
  withFailure(assetExchangeEligibilityErrorAction),
);

export const useAssetExchangeApi = () => ({ getAssetExchangeParameters, getAssetExchangeEligibility });
