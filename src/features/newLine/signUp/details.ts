import AsyncStorage from '@react-native-async-storage/async-storage';
import { getLocaleInitials } from '@/i18n/locale';
import { SIM_ICCID } from '@/services/constants/app';
import { getDeviceId } from '@/services/device/info';
import { dateLibrary } from '@/services/format/dates';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { holdsStoreSim, isPortIn } from '../state/journey';
import { type Names, readSignUpRecord, type SignUpRecord } from '../state/signUpRecord';

/** What a newcomer tells of himself. */
export type Entered = Names & { email: string; birthDate?: Date };

const journey = () => getState().journeyReducer.journeyType;

const readMovedNumber = async (): Promise<string | undefined> =>
  isPortIn(journey()) ? JSON.parse((await AppStorage.getMSISDNData()) || 'null')?.msisdnNumber : undefined;

// The stored record comes last: it may be from before the newcomer chose another number.
const readNumber = async () =>
  getState().msisdnConfirmationReducer.msisdnConfirmationData?.msisdnNumber ||
  (await readMovedNumber()) ||
  (await AppStorage.getSessionMsisdn()) ||
  (await readSignUpRecord()).msisdn ||
  '';

/** Adds what the phone knows of the journey. There is no password in it yet. */
export const recordOf = async ({ birthDate, ...person }: Entered): Promise<SignUpRecord> => ({
  title: '',
  ...person,
  ...(birthDate && { dateOfBirth: dateLibrary(birthDate).format('DD/MM/YYYY') }),
  password: '',
  msisdn: await readNumber(),
  registrationId: await getDeviceId(),
  journeyType: journey(),
  userId: await AppStorage.getUserId(),
});

export const forActivation = async (details: SignUpRecord): Promise<SignUpRecord> => ({
  ...details,
  userJourney: journey(),
  language: getLocaleInitials(),
  notification: {},
  iccid: holdsStoreSim(journey()) ? await AsyncStorage.getItem(SIM_ICCID) : '',
});
