import { createAction } from '@reduxjs/toolkit';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { at, gateway, record } from '@/services/gateway/gateway';
import { dispatchAction } from '@/services/state/handle';
import { actionSignOut, actionUserForgotten } from '@/services/state/signOut';
import { lastingSlice } from '@/services/state/slice';
import { attempt, lasting, serverCall, withBody, withFailure } from '@/services/state/tasks';

/** What is given away. */
export const ExchangeType = { DATA: 'DATA', VOICE: 'VOICE' } as const;
export type TradeDirection = keyof typeof ExchangeType;

export const ExchangeSource = { BANNER: 'banner', SETTINGS: 'settings' } as const;
type Source = (typeof ExchangeSource)[keyof typeof ExchangeSource];

/** Data in GB, voice in minutes. */
export type AssetExchangeParameters = {
  featureEnabled: boolean;
  /** The settings offer the exchange when the plan ends within so many days. */
  eligibleDaysBeforeExpiry: number;
  lowDataThreshold: number;
  lowVoiceThreshold: number;
  /** Minutes for each GB, and GB for each minute. */
  conversionRateFromDataToVoice?: number;
  conversionRateFromVoiceToData?: number;
  /** The most that may be given in one plan period. */
  maxDataExchange?: number;
  maxVoiceExchange?: number;
};
/** What may still be given in this plan period. */
export type AssetExchangeTracking = { stillExchangeableData?: number; stillExchangeableVoice?: number };
export type AssetExchangeEligibility = { eligible: boolean };

/** What was exchanged: data for minutes, or minutes for data. */
export type ExchangedAssets = {
  dataCharge?: number;
  voiceGrant?: number;
  voiceCharge?: number;
  dataGrant?: number;
};
type AssetExchangeRequest = ExchangedAssets & { msisdn: string };
type Refusal = { errorMap?: { errors?: string[] } };

export const assetExchangeParametersRequestAction = createAction('ASSET_EXCHANGE_PARAMETERS_REQUEST');
export const assetExchangeParametersResponseAction = createAction<AssetExchangeParameters>(
  'ASSET_EXCHANGE_PARAMETERS_RESPONSE',
);
export const assetExchangeParametersErrorAction = createAction<unknown>('ASSET_EXCHANGE_PARAMETERS_ERROR');
const assetExchangeTrackingRequestAction = createAction('ASSET_EXCHANGE_TRACKING_REQUEST');
const assetExchangeTrackingResponseAction = createAction<AssetExchangeTracking>(
  'ASSET_EXCHANGE_TRACKING_RESPONSE',
);
const assetExchangeTrackingErrorAction = createAction<unknown>('ASSET_EXCHANGE_TRACKING_ERROR');
export const assetExchangeEligibilityRequestAction = createAction('ASSET_EXCHANGE_ELIGIBILITY_REQUEST');
export const assetExchangeEligibilityResponseAction = createAction<AssetExchangeEligibility>(
  'ASSET_EXCHANGE_ELIGIBILITY_RESPONSE',
);
export const assetExchangeEligibilityErrorAction = createAction<unknown>('ASSET_EXCHANGE_ELIGIBILITY_ERROR');
const assetExchangeRequestAction = createAction('ASSET_EXCHANGE_REQUEST');
export const assetExchangeResponseAction = createAction<ExchangedAssets>('ASSET_EXCHANGE_RESPONSE');
const assetExchangeErrorAction = createAction<Refusal | undefined>('ASSET_EXCHANGE_ERROR');
export const assetExchangeClearError = createAction('ASSET_EXCHANGE_CLEAR_ERROR');
export const assetExchangeClearRequest = createAction('ASSET_EXCHANGE_CLEAR_REQUEST');
export const assetExchangeSetSettingsEnabled = createAction<boolean>('ASSET_EXCHANGE_SET_SETTINGS_ENABLED');
export const assetExchangeSetInitiationLocation = createAction<Source>(
  'ASSET_EXCHANGE_SET_INITIATION_LOCATION',
);

type AssetExchange = {
  assetExchangeParameters: AssetExchangeParameters | null;
  assetExchangeParametersLoading: boolean;
  assetExchangeParametersError: unknown;
  assetExchangeTracking: AssetExchangeTracking | null;
  assetExchangeTrackingLoading: boolean;
  assetExchangeTrackingError: unknown;
  /** Empty while it is asked for: that counts as not eligible. */
  assetExchangeEligibility: AssetExchangeEligibility | null;
  assetExchangeEligibilityLoading: boolean;
  assetExchangeEligibilityError: unknown;
  /** The answer of the last exchange, until it has been shown. */
  assetExchangeRequest: ExchangedAssets | null;
  assetExchangeLoading: boolean;
  assetExchangeError?: Refusal | null;
  /** The screen holds its own direction and amounts: these three stay as they begin. */
  assetExchangeExchangeType: TradeDirection;
  assetExchangeSelectedAmount: number;
  assetExchangeChangeAmount: number;
  assetExchangeSettingsEnabled: boolean;
  assetExchangeInitiationLocation: Source;
};

const noAmounts = { assetExchangeSelectedAmount: 0, assetExchangeChangeAmount: 0 };
const ofNobody = {
  assetExchangeTracking: null,
  assetExchangeTrackingLoading: false,
  assetExchangeTrackingError: null,
  assetExchangeEligibility: null,
  assetExchangeEligibilityLoading: false,
  assetExchangeEligibilityError: null,
  assetExchangeRequest: null,
  assetExchangeLoading: false,
  assetExchangeError: null,
  assetExchangeExchangeType: ExchangeType.VOICE,
  ...noAmounts,
  assetExchangeSettingsEnabled: false,
  assetExchangeInitiationLocation: ExchangeSource.BANNER,
};
const initial: AssetExchange = {
  assetExchangeParameters: null,
  assetExchangeParametersLoading: false,
  assetExchangeParametersError: null,
  ...ofNobody,
};

/** The exchange of data for minutes, and the reverse. Only the parameters are the same for the next subscriber. */
export const assetExchangeReducer = lastingSlice(initial, on => {
  on(actionSignOut, ofNobody);
  on(actionUserForgotten, ofNobody);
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
  on(assetExchangeTrackingRequestAction, { assetExchangeTrackingLoading: true });
  on(assetExchangeTrackingResponseAction, assetExchangeTracking => ({
    assetExchangeTracking,
    assetExchangeTrackingLoading: false,
    assetExchangeTrackingError: null,
  }));
  on(assetExchangeTrackingErrorAction, assetExchangeTrackingError => ({
    assetExchangeTrackingLoading: false,
    assetExchangeTrackingError,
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
  on(assetExchangeRequestAction, { assetExchangeLoading: true });
  on(assetExchangeResponseAction, assetExchangeRequest => ({
    assetExchangeRequest,
    assetExchangeLoading: false,
    assetExchangeError: null,
  }));
  on(assetExchangeErrorAction, assetExchangeError => ({ assetExchangeLoading: false, assetExchangeError }));
  on(assetExchangeClearError, { assetExchangeError: null });
  on(assetExchangeClearRequest, { assetExchangeRequest: null, assetExchangeError: null, ...noAmounts });
  on(assetExchangeSetSettingsEnabled, assetExchangeSettingsEnabled => ({ assetExchangeSettingsEnabled }));
  on(assetExchangeSetInitiationLocation, assetExchangeInitiationLocation => ({
    assetExchangeInitiationLocation,
  }));
});

const EXCHANGE = '/asset-exchange';
const TRACKING = '/asset-exchange/{0}';
const PARAMETERS = '/asset-exchange/parameters';
const ELIGIBILITY = '/asset-exchange/eligibility/{0}';

export const getAssetExchangeParameters = lasting.serverCall(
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

const readTracking = attempt((msisdn: string) =>
  record<AssetExchangeTracking>(gateway.get(at('myplan', TRACKING, msisdn))),
);

/** A silent read leaves the loading flag down. */
export const getAssetExchangeTracking = async (msisdn: string, isSilent = false) => {
  if (!isSilent) dispatchAction(assetExchangeTrackingRequestAction());
  const outcome = await readTracking(msisdn);
  if (outcome.is === 'answer') dispatchAction(assetExchangeTrackingResponseAction(outcome.answer));
  if (outcome.is === 'error') dispatchAction(assetExchangeTrackingErrorAction(outcome.error));
  return outcome;
};

const postExchange = async (request: AssetExchangeRequest) => {
  const exchanged = await record<ExchangedAssets>(gateway.post(at('myplan', EXCHANGE), request));
  if (!exchanged.dataCharge && !exchanged.voiceCharge) throw new Error('The answer names no exchange.');
  return exchanged;
};

export const assetExchange = serverCall(
  postExchange,
  () => assetExchangeRequestAction(),
  assetExchangeResponseAction,
  withBody(assetExchangeErrorAction),
);

const assetExchangeApi = {
  getAssetExchangeParameters,
  getAssetExchangeEligibility,
  getAssetExchangeTracking,
  assetExchange,
};

export const useAssetExchangeApi = () => assetExchangeApi;

export const getExchangeSuccessText = ({
  dataCharge,
  voiceGrant,
  voiceCharge,
  dataGrant,
}: ExchangedAssets) =>
  dataCharge
    ? formate(strings('asset_exchange_success_data_to_voice'), dataCharge, voiceGrant)
    : formate(strings('asset_exchange_success_voice_to_data'), voiceCharge, dataGrant);
