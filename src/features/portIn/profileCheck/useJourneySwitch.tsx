import AsyncStorage from '@react-native-async-storage/async-storage';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { JOURNEY_TYPE, setJourneyType } from '@/features/newLine/state/journey';
import { readSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { checkOrderChange } from '@/features/payments/shared/orderChange';
import { usePaidOrder } from '@/features/payments/shared/usePaidOrder';
import { clearUserSessionDetails } from '@/features/session/state/clearUserSessionDetails';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { actionEmitAppEvent, APP_REDUX_EVENTS_ENUM } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { useRequest } from '@/ui/hooks/useRequest';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { switchJourney } from '../state/journeySwitch';

/** The account stays. Number, plan, cart and delivery are chosen anew. */
const giveUpNumber = async () => {
  const stopped = await checkOrderChange();
  if (stopped) return stopped;
  const { msisdn } = await readSignUpRecord();
  const outcome = await switchJourney({ userId: await AppStorage.getUserId(), msisdn });
  if (outcome.is !== 'answer') return outcome;

  dispatchAction(setJourneyType(JOURNEY_TYPE.JOIN_QELO));
  await clearUserSessionDetails(dispatchAction, true, true);
  await AsyncStorage.setItem('JOURNEY_SWITCHING', 'true');
  dispatchAction(actionEmitAppEvent(APP_REDUX_EVENTS_ENUM.msisdnReleased));
  return outcome;
};

/** The way to a new number in place of the Kivo one, behind a question. */
export function useJourneySwitch() {
  const navigation = useAppNavigation();
  const sheet = useRef<SheetHandle>(null);
  const title = strings('mnp_journey_change_title');
  const paidOrder = usePaidOrder();

  const { send, isBusy } = useRequest(giveUpNumber, {
    onAnswer: () =>
      navigation.navigate(MSISDN_PLAN_SELECTION, { isComingFromJourneySwitch: true, msisdnData: undefined }),
    // The page stays as it is, and the user can ask again.
    onError: error => (error === 'alreadyPaid' ? paidOrder.tellOfPaidOrder() : alertFailure()),
  });

  const close = () => sheet.current?.close();
  const confirm = () => {
    close();
    send(undefined);
  };

  return {
    offer: () => sheet.current?.open(),
    isBusy,
    sheets: (
      <>
        <BottomSheet ref={sheet} name={title}>
          <View style={styles.question}>
            <SheetTitle>{title}</SheetTitle>
            <SheetText style={styles.warning}>{strings('mnp_journey_change_subtitle')}</SheetText>
            <SheetButton
              text={strings('mnp_journey_change_confirmation')}
              style={styles.confirm}
              onPress={confirm}
              testID="journeySwitchConfirmId"
            />
            <SheetLink
              text={strings('mnp_journey_change_cancellation')}
              style={styles.cancel}
              onPress={close}
              testID="journeySwitchCancelId"
            />
          </View>
        </BottomSheet>
        {paidOrder.sheet}
      </>
    ),
  };
}

const styles = StyleSheet.create({
  question: { alignItems: 'center', paddingVertical: normalize(20) },
  warning: { marginTop: normalize(12), fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  confirm: { width: '70%', marginBottom: normalize(8) },
  cancel: { width: '70%' },
});
