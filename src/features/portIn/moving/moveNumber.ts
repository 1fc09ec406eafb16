import { holdsStoreSim, JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { movedNumber, type NumberRecord } from '@/features/numberChoice/state/numberRecord';
import { mapUserId, userIdClearRequest } from '@/features/numberChoice/state/userId';
import { SUCCESS } from '@/services/constants/resultCodes';
import { getDeviceId } from '@/services/device/info';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { alertFailure } from '@/ui/alertFailure';
import { activateNumber } from '../state/activation';
import { deregister } from '../state/deregistration';
import { checkNumber, type NumberCheckError } from '../state/numberCheck';

export const isCodeSent = (answer: unknown) => !!answer && JSON.stringify(answer) !== '{}';

/** Whether a number is refused, for whatever reason. A service that broke down has said nothing about it. */
export const isNumberRefused = (error: unknown) => {
  const reason = (error as NumberCheckError)?.status;
  return typeof reason === 'string' && reason !== 'INTERNAL_SERVER_ERROR';
};

/** Has Kivo check a number and send a code to it. The verdict goes into the slice; without one an alert is shown. */
export const askForKivoCode = async (msisdn: string) => {
  const check = await checkNumber({ msisdn, appId: await getDeviceId() });
  if (check.is === 'void') return;
  const hasVerdict = check.is === 'answer' ? isCodeSent(check.answer) : isNumberRefused(check.error);
  if (!hasVerdict) alertFailure();
};

export const proveNumber = (mobileNumber: string, otp: string) =>
  activateNumber({ mobileNumber, otp, sentSMS: true, template: 'MNPPORT' });

export const portInJourney = () =>
  holdsStoreSim(getState().journeyReducer.journeyType)
    ? JOURNEY_TYPE.KIVO_MNP_QELO_SIM
    : JOURNEY_TYPE.KIVO_MNP;

/** Registers the newcomer with the number that Kivo lets go. The server is told the journey that he came by. */
export const claimNumber = async (msisdn: string): Promise<Outcome<NumberRecord>> => {
  if (!(await AppStorage.getUserId())?.trim()) dispatchAction(userIdClearRequest());
  const { journeyType } = getState().journeyReducer;
  const registrationId = await getDeviceId();
  const mapped = await mapUserId({ registrationId, msisdn, journeyType });
  if (mapped.is !== 'answer') return mapped;
  const number = movedNumber(msisdn, { registrationId, userId: mapped.answer, journeyType: portInJourney() });
  await AppStorage.setMSISDNData(number);
  return answered(number);
};

/** The earlier registration still stands. */
export const NOT_DROPPED = 'NOT_DROPPED';

/** Drops the earlier registration of a number, and claims it as somebody new. */
export const claimNumberAnew = async (
  msisdn: string,
  earlierUserId?: string | null,
): Promise<Outcome<NumberRecord>> => {
  if (!earlierUserId) return failed(NOT_DROPPED);
  const dropped = await deregister(earlierUserId);
  if (dropped.is === 'void') return dropped;
  if (dropped.is === 'error' || dropped.answer.deregister !== SUCCESS) {
    // Perhaps only the answer was lost: then the number is free, and there is nothing left to drop.
    const claimed = dropped.is === 'error' && dropped.error ? await claimNumber(msisdn) : failed();
    return claimed.is === 'error' ? failed(NOT_DROPPED) : claimed;
  }
  await AppStorage.setUserId(' ');
  await AppStorage.removeUserContextHash();
  return claimNumber(msisdn);
};
