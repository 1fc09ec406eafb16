import { StyleSheet, View } from 'react-native';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { dateLibrary } from '@/services/format/dates';
import type { ScreenProps } from '@/services/navigation';
import { CHOOSE_DELIVERY } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK, COLOR_WHITE, PRICE_SMS_BG_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useOnMount, useOnFocus } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { RefusalSheet } from '../shared/RefusalSheet';
import { slotLabel } from '../shared/slotLabel';
import { clearDeliveryTrigger } from '../state/delivery';
import { trackJourneyScreen } from '../state/trackJourneyScreen';
import { SlotNote, SlotPage, slotTitle } from './SlotPage';
import { SlotTrouble } from './SlotTrouble';
import { useReservation } from './useReservation';
import { useSlots } from './useSlots';

const { deliveryTime: Picture } = images.svgImages;
const dayFormats = { en: 'Do MMMM', ar: 'DD MMMM', ku: 'D MMMM' };

/** Offers a subscriber the earliest window. */
export function SuggestedDeliveryTime({
  navigation,
  route: { params = {} },
}: ScreenProps<'SUGGESTED_DELIVERY'>) {
  const { days, isLoading, trouble } = useSlots(params.storeId);
  const [earliest] = days.flatMap(({ date, timeSlots }) => timeSlots?.map(slot => ({ date, slot })) ?? []);
  const { confirm, isBusy, refusalSheet } = useReservation({ ...params, screen: 'suggested' }, earliest);

  useOnMount(() => void dispatchAction(clearDeliveryTrigger()));
  useOnFocus(() => trackJourneyScreen('default_delivery_slot'));

  const chooseAnotherTime = () => {
    AppStorage.saveChooseAnotherTime('1');
    navigation.push(CHOOSE_DELIVERY, params);
    if (!params.isReschedule) trackEvent(strings('event_delivery_other_time_slots_selected'));
  };

  return (
    <SlotPage isInAppp={params.isInAppp}>
      {earliest && (
        <View style={styles.offer}>
          <Picture width={270} height={180} />
          <AppText accessibilityRole="header" style={styles.title} testID="deliverOnTextId">
            {strings('suggested_delivery_title')}
          </AppText>
          <AppText style={styles.date} testID="deliveryDateTextId">
            {dateLibrary(earliest.date).format(dayFormats[getLocaleInitials()])}
          </AppText>
          <View style={styles.chip}>
            <AppText style={styles.window} testID="deliverySlotTextId">
              {slotLabel(earliest.date, earliest.slot)}
            </AppText>
          </View>
          <SlotNote isInAppp={params.isInAppp} gap={normalize(30)} />
          <Button
            text={strings('suggested_delivery_confirm_slot')}
            onPress={confirm}
            testID="deliveryConfirmBtnId"
          />
          <Button
            text={strings('suggested_delivery_choose_another_time')}
            onPress={chooseAnotherTime}
            isShadow={false}
            style={styles.another}
            textStyle={styles.anotherText}
            testID="deliveryAnotherSlotBtnId"
          />
        </View>
      )}
      {trouble && <SlotTrouble reason={trouble} color={COLOR_BLACK} />}
      <RefusalSheet ref={refusalSheet} />
      <Loader loading={isLoading || isBusy} />
    </SlotPage>
  );
}

const styles = StyleSheet.create({
  offer: { alignItems: 'center' },
  title: { ...slotTitle, marginTop: normalize(24), textAlign: 'center' },
  date: { ...slotTitle, marginVertical: normalize(14), color: VIOLET_COLOR },
  chip: {
    minWidth: normalize(160),
    height: normalize(40),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: normalize(14),
    borderRadius: normalize(22),
    backgroundColor: PRICE_SMS_BG_COLOR,
  },
  window: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_BLACK },
  another: { borderWidth: 2, borderColor: VIOLET_COLOR, backgroundColor: COLOR_WHITE },
  anotherText: { fontFamily: Gilroy.Bold, color: VIOLET_COLOR },
});
