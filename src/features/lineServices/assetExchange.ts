import { createAction } from '@reduxjs/toolkit';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { httpClient } from '@/services/gateway/httpClient';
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

const fetchParameters = async (_nothing: void) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.myplanCached, '/asset-exchange/parameters');
  return (await httpClient.get<AssetExchangeParameters>(address)).data;
};

const fetchEligibility = async (msisdn: string) => {
  const path = formate('/asset-exchange/eligibility/{0}', encodeText(msisdn));
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.myplan, path);
  return (await httpClient.get<AssetExchangeEligibility>(address)).data;
};

const assetExchangeApi = {
  getAssetExchangeParameters: serverCall(
    fetchParameters,
    assetExchangeParametersRequestAction,
    assetExchangeParametersResponseAction,
    withFailure(assetExchangeParametersErrorAction),
  ),
  getAssetExchangeEligibility: serverCall(
    fetchEligibility,
    () => assetExchangeEligibilityRequestAction(),
    assetExchangeEligibilityResponseAction,
    withFailure(assetExchangeEligibilityErrorAction),
  ),
};

/** The exchange of data for minutes, and the reverse, for screens. No call fails. */
export const useAssetExchangeApi = () => assetExchangeApi;
