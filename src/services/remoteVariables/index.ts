import AsyncStorage from '@react-native-async-storage/async-storage';
import { VEDIZ_ARUVUR_THRESHOLD_AMOUNT } from '../constants/app';
import { setVoucherNotAllowedJourney } from '../constants/products';
import { getDeviceId } from '../device/info';
import { environment, PROD } from '../environment';
import { logError } from '../logger';
import { tell } from '../outside';
import { settings } from '../settings';
import { AppStorage } from '../storage/AppStorage';

/** What the operator can change without a release. The service knows the variables by exactly these names. */
export const defaultVariables = {
  items: { color: 'red', size: 20, showBadges: true },
  showAds: true,
  /** The first screen offers the road for users who hold a SIM from a store. */
  ActivateTazuSimButtonEnabled: true,
  /** The plan combination that is chosen beforehand. */
  signup_default_plan: 1,
  /** The add-on page is part of the sign-up. */
  ShowAddonsPage: true,
  /** Not 0: the weekly trial plan is offered. */
  ShowWeeklyPlan: 0,
  /** Journeys in which the voucher bundle offer is withheld. */
  notAllowedVoucherInJourney: ['QELO_SIM', 'KIVO_MNP_QELO_SIM'],
  /** Journeys in which long-term plans are offered. */
  LongTermAllowedJourney: ['JOIN_QELO', 'KIVO_MNP'],
  mediaworldVoucherURL: settings.partnerPages.voucher,
  mediaworldVoucherURLArabic: settings.partnerPages.voucherArabic,
  /** {0} the number after the country code, {1} the language's two letters. */
  mediaworldGiftURL: settings.partnerPages.gift,
  showOnlineExclusiveOfferGadgetPopup: false,
  VedizAruvurThresholdAmount: VEDIZ_ARUVUR_THRESHOLD_AMOUNT,
  isEsimEnabled: false,
  /** Hours until the offer popup of the home screen may show again. */
  offerReminderFrequency: 24,
  isNumberGenerationLoggingEnabled: false,
};

export type RemoteVariables = typeof defaultVariables;

const LAST_ANSWER = 'REMOTE_VARIABLES';
/** Milliseconds: the start-up waits for the first answer, but not for long. */
const PATIENCE = 3000;

let variables = defaultVariables;
let answer: () => void;
const answered = new Promise<void>(resolve => {
  answer = resolve;
});

const take = (set: Partial<RemoteVariables>) => {
  variables = { ...defaultVariables, ...set };
};

/** Some are read from copies. These are written here alone, so that an answer reaches them whenever it comes. */
const copyVariables = () => {
  setVoucherNotAllowedJourney(variables.notAllowedVoucherInJourney);
  AppStorage.saveActivateTazuSimButtonEnabled(variables.ActivateTazuSimButtonEnabled);
  AppStorage.saveDefaultPlanCombinationId(variables.signup_default_plan);
  AppStorage.saveShowAddOnPageOnSignUp(variables.ShowAddonsPage ?? true);
  AppStorage.setIsEsimEnabled(variables.isEsimEnabled).catch(logError);
};

/** Gets the variables anew. */
export const refreshRemoteContent = async () => {
  const { address, appId, key } = settings.remoteVariables;
  const received = await tell(address, '', {
    action: 'getVars',
    apiVersion: '1.0.6',
    appId,
    clientKey: key,
    devMode: environment() !== PROD,
    deviceId: await getDeviceId(),
  });
  const set = received?.response?.[0]?.vars;
  if (!set) return;
  take(set);
  copyVariables();
  AsyncStorage.setItem(LAST_ANSWER, JSON.stringify(set)).catch(logError);
};

/** Asks for the variables. Until the service answers, its last answer holds; before its first, the defaults do. */
export const startRemoteVariables = async () => {
  answered.then(copyVariables);
  setTimeout(answer, PATIENCE);
  try {
    const last = await AsyncStorage.getItem(LAST_ANSWER);
    if (last) take(JSON.parse(last));
  } catch (failure) {
    logError(failure);
  }
  await refreshRemoteContent();
  answer();
};

/** Calls back once the service has answered the start, or has taken too long; at once when that is over. */
export const whenRemoteVariablesAnswered = (callback: () => void) => {
  answered.then(callback);
};

export const readRemoteVariables = () => variables;
