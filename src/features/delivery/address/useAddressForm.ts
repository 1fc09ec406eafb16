import { Keyboard } from 'react-native';
import { getCheckoutUserSessionClear } from '@/features/newLine/state/userSession';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { PHONE_INCORRECT } from '@/services/constants/resultCodes';
import { removeSpaceAndEscapeCharacter as clean } from '@/services/format/texts';
import type { MapAddress } from '@/services/maps/address';
import { lookUpAddress } from '@/services/maps/lookUpAddress';
import type { Point } from '@/services/maps/points';
import { dispatchAction } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnFocus } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { useFieldErrors } from '@/ui/inputs/useFieldErrors';
import { useConfirmGate } from '../shared/useConfirmGate';
import { requestDelivery } from '../state/addressRequest';
import { keepDeviceAddress } from '../state/deviceAddress';
import { getRecipientId } from '../state/identity';
import type { DeliveryChain, DeliveryFailure, Id } from '../state/records';
import { trackJourneyScreen } from '../state/trackJourneyScreen';
import { type Fields, type Frame, validateAllFeild } from './formRules';
import { useAddressFields } from './useAddressFields';

export const COUNTRY_CODE = '964';

type Place = {
  chain: DeliveryChain;
  pin: Point;
  /** Without it the pin is looked up when the form is sent. */
  address?: MapAddress;
};

/** `hasSlot`: the order has a delivery already, which goes on as it was booked. */
type Accepted = { storeId: Id; hasSlot: boolean };

async function submit(form: Place & { fields: Fields }): Promise<Outcome<Id, DeliveryFailure>> {
  const { chain, pin, fields } = form;
  const address = form.address ?? (await lookUpAddress(pin))?.address;
  if (!address) return failed();

  const [building, apartment] = [fields.building, fields.apartment].map(text => clean(text) ?? '');
  const [province, city, country] = [address.province, address.city, address.country].map(part =>
    part.trim(),
  );
  const { street, mobileNumber, comment } = fields;
  const common = { street, building, mobileNumber, comment, province, city, ...pin };
  await keepDeviceAddress(chain.isInAppp, { ...common, landMard: apartment });
  const deliveryDetails = [fields.building, street, province, city, country].join(', ');
  registerAttributes(await getRecipientId(), { deliveryDetails });

  const outcome = await requestDelivery({
    ...chain,
    ...common,
    apartment: apartment || building,
    country,
    company: '',
    countryCode: COUNTRY_CODE,
  });
  if (outcome.is === 'void') return outcome;
  const storeId = outcome.is === 'answer' && outcome.answer.storeId;
  trackEvent(strings('event_delivery_details_address_submitted'), {
    status: storeId ? 'success' : 'failure',
  });
  if (!storeId) return outcome.is === 'error' ? outcome : failed();
  return answered(storeId);
}

type Reactions = {
  onAccepted: (accepted: Accepted) => void;
  /** Any failure but a wrong number, which the form shows itself. */
  onRefused: (failure?: DeliveryFailure) => void;
};

/** Completes the address under the pin, keeps it on the device and asks for a delivery there. */
export function useAddressForm(frame: Frame, place: Place, { onAccepted, onRefused }: Reactions) {
  const { fields, type, knownDelivery } = useAddressFields(frame, place.pin, place.address?.street);
  const { errors, showErrors } = useFieldErrors(fields);

  useOnFocus(() => trackJourneyScreen('location_details'));

  const request = useRequest(submit, {
    onAnswer: storeId => {
      onAccepted({ storeId, hasSlot: !!knownDelivery?.deliverOn && knownDelivery.status !== 'CANCELLED' });
      dispatchAction(getCheckoutUserSessionClear());
    },
    onError: failure => {
      if (failure?.message === PHONE_INCORRECT) showErrors({ mobileNumber: 'delivery_detail_phone_error' });
      else onRefused(failure);
    },
  });

  const confirm = useConfirmGate(() => {
    Keyboard.dismiss();
    AppStorage.saveChooseAnotherTime('0');
    const found = validateAllFeild(fields);
    showErrors(found);
    if (!Object.values(found).some(Boolean)) request.send({ ...place, fields });
  });

  return { fields, errors, change: type, confirm, isBusy: request.isBusy };
}

export type AddressForm = ReturnType<typeof useAddressForm>;
