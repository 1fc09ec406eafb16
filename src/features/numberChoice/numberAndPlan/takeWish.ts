import AsyncStorage from '@react-native-async-storage/async-storage';
import { readCart } from '@/features/checkout/state/cart';
import { actionUpdatePromotionCartClear } from '@/features/checkout/state/promotionCart';
import { holdsStoreSim, isPortIn, JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { readSignUpRecord, storeSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { createSimCartItem } from '@/features/newLine/state/simItems';
import { heldSession } from '@/features/newLine/state/userSession';
import { checkOrderChange } from '@/features/payments/shared/orderChange';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { getDeviceId } from '@/services/device/info';
import { CHECKOUT_SUMMARY } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { checkAvailability, reserveNumber } from '../state/confirmation';
import { type NumberRecord, readStoredNumber } from '../state/numberRecord';
import { savePlanCart, tellOfSignUpMethod } from '../state/savePlanCart';
import { firstCart, nextScreen, wasReserved, type Wish } from './firstCart';

/** Somebody else has the number. */
export const TAKEN = 'TAKEN';

const HELD = ['Picked1', 'Picked2', 'Ordered'];

const sendMSISDNConfirmationRequest = async (number: NumberRecord): Promise<Outcome<NumberRecord>> => {
  const { cityReducer, journeyReducer } = getState();
  const reserved = await reserveNumber({
    city: cityReducer.selectedCity?.name ?? '',
    registrationId: await getDeviceId(),
    categoryId: number.category,
    msisdnId: number.msisdnId,
    msisdnNumber: number.msisdnNumber,
    categoryName: number.categoryName,
    journeyType: journeyReducer.journeyType,
  });
  if (reserved.is === 'answer') await AppStorage.setMSISDNData(reserved.answer);
  return reserved.is === 'error' && reserved.error?.status === 'NUMBER_ALREADY_MAPPED'
    ? failed(TAKEN)
    : reserved;
};

/** Makes sure that the number is the newcomer's, and answers with its record for the cart. */
const holdNumber = async (number: NumberRecord): Promise<Outcome<NumberRecord>> => {
  const msisdn = number.msisdnNumber;
  const known = {
    userId: await AppStorage.getUserId(),
    isSwitching: !!JSON.parse((await AsyncStorage.getItem('JOURNEY_SWITCHING')) || 'false'),
    lastReserved: readStoredNumber(await AppStorage.getMSISDNData()),
    session: heldSession(getState()),
  };
  if (!wasReserved(msisdn, known)) return sendMSISDNConfirmationRequest(number);

  const checked = await checkAvailability({ msisdn });
  if (checked.is !== 'answer') return checked;
  const status = checked.answer.status?.statusName;
  if (!status) return failed();
  if (status === 'Available') return sendMSISDNConfirmationRequest(number);
  if (!HELD.includes(status)) return failed(TAKEN);
  await AppStorage.setSessionMsisdn(msisdn);
  return answered(number);
};

/** The read that the screen began may still run, or have failed. */
const isCartKnown = async (userId: string) => {
  const { isFetching, error } = getState().cartServiceReducer;
  return (!isFetching && !error) || (await readCart(userId)).is === 'answer';
};

const storeSimLine = async () =>
  createSimCartItem((await AppStorage.getVendorRef()) === 'ESIM' ? 'ESIM' : 'SIM', 'STORE_PICKUP');

const noteNumberOfAccount = async (msisdn: string) => {
  const account = await readSignUpRecord();
  if (Object.keys(account).length) await storeSignUpRecord({ ...account, msisdn });
};

const tellOfNumber = ({ categoryName }: NumberRecord, isPicked: boolean) => {
  if (!isPicked) return void trackEvent(strings('event_I_like_this_number'));
  trackEvent(strings('event_custom_msisdn_picked'));
  trackEvent(strings('event_number_selection_completed'), { msisdnCategory: categoryName });
};

type Order = Wish & { isPicked: boolean; isCustom: boolean };

/** Reserves the number, saves the cart, and answers with the screen that follows. */
export const takeWish = async ({
  isPicked,
  isCustom,
  ...wish
}: Order): Promise<Outcome<ReturnType<typeof nextScreen>>> => {
  const { journeyType } = getState().journeyReducer;
  const hasAccount = !!(await AppStorage.getAccountCreationFlag());
  const hasDelivery = !!(await AppStorage.getDeliveryCreatedFlag());
  const next = nextScreen(journeyType, { hasAccount, hasDelivery });
  const stopped = await checkOrderChange();
  // He would rather wait, and keeps the order that he may have paid.
  if (stopped) return stopped.is === 'void' ? answered(next) : stopped;
  if (journeyType === JOURNEY_TYPE.JOIN_QELO) tellOfNumber(wish.number, isPicked);

  const storeSim = holdsStoreSim(journeyType) ? await storeSimLine() : undefined;
  if (holdsStoreSim(journeyType) && !storeSim) return failed();

  const held = isPortIn(journeyType) ? answered(wish.number) : await holdNumber(wish.number);
  if (held.is !== 'answer') return held;
  const number = held.answer;

  const userId = (await AppStorage.getUserId()) ?? '';
  // Saved without a look at the old cart, the new one would lack the SIM that is to be delivered.
  if (!(await isCartKnown(userId)) && hasAccount && hasDelivery) return failed();

  registerAttributes(userId, { userId, msisdnCategory: number.categoryName });
  await tellOfSignUpMethod(userId);
  const heldCart = getState().cartServiceReducer.cartResponse;
  const cart = firstCart({ ...wish, number }, { journeyType, userId, heldCart, storeSim });
  const saved = await savePlanCart(cart, wish.plan, !isCustom);
  if (saved.is !== 'answer') return saved;

  if (hasAccount) await noteNumberOfAccount(number.msisdnNumber);
  if (next === CHECKOUT_SUMMARY) dispatchAction(actionUpdatePromotionCartClear());
  return answered(next);
};
