import { ScrollView, StyleSheet, View } from 'react-native';
import { JOURNEY_TYPE, type JourneyType, setJourneyType } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { BTN_BG_COLOR_V2, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { MsisdnDisplayView } from '@/ui/numbers/MsisdnDisplayView';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import type { NumberRecord } from '../state/numberRecord';

const { 'good-hand-gesture': HandGesture } = extraImages;

/** Whoever meant to bring a Kivo number along and picks a new one goes on without it. */
const withNewNumber: Partial<Record<string, JourneyType>> = {
  [JOURNEY_TYPE.KIVO_MNP]: JOURNEY_TYPE.JOIN_QELO,
  [JOURNEY_TYPE.KIVO_MNP_QELO_SIM]: JOURNEY_TYPE.QELO_SIM,
};

const switchJourney = () => {
  const journeyType = withNewNumber[getState().journeyReducer.journeyType];
  if (journeyType) dispatchAction(setJourneyType(journeyType));
};

declare module '@/services/navigation' {
  interface RouteParams {
    CONFIRM_MY_OWN_NUMBER: { msisdnData: NumberRecord };
  }
}

/** The number that was picked, before the newcomer goes on with it. It is reserved only then. */
export function ConfirmOwnNumber({ navigation, route }: ScreenProps<'CONFIRM_MY_OWN_NUMBER'>) {
  const { msisdnData } = route.params;
  const { msisdnNumber, categoryName, category, price } = msisdnData;

  const takeNumber = () => {
    switchJourney();
    trackEvent(strings('event_sim_category'), { msisdnCategory: categoryName });
    // Closes this card and the search over the screen that asked for a number.
    navigation.navigate(MSISDN_PLAN_SELECTION, { msisdnData });
  };

  return (
    <ModalPage
      helpId="confirmOwnMsisdnHelpIconId"
      title={strings('pillar2_text')}
      titleId="chooseNumberTxtId"
      titleSize={28}
    >
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false} bounces={false}>
        <View style={styles.picture}>
          <HandGesture width={143} height={123} />
        </View>
        <MsisdnDisplayView
          number={msisdnNumber}
          msisdnData={{ categoryName, category, price }}
          labelTxtId="willBeYourNoTxtId"
          msisdntestID="bttmSheetVipMsisdnNumberTextID"
          categoryTestId="cmonMsisdnListVIPTxtId"
          priceTestId="cmonMsisdnListVIPpriceId"
        />
        <AppText style={styles.message} testID="numberInfoId">
          {strings('onboarding_msisdn_confirmation_message')}
        </AppText>
      </ScrollView>
      <View style={styles.foot}>
        <Button
          text={strings('continue')}
          onPress={takeNumber}
          style={styles.button}
          testID="reserveitnowID"
        />
        <Button
          text={strings('onboarding_msisdn_confirmation_cancel_text')}
          onPress={navigation.goBack}
          style={[styles.button, styles.cancel]}
          textStyle={styles.cancelText}
          testID="cancelID"
        />
      </View>
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: PAGE_MARGIN },
  foot: { paddingHorizontal: PAGE_MARGIN, paddingBottom: 16 },
  picture: { alignItems: 'center', marginTop: normalize(16), marginBottom: normalize(32) },
  message: {
    marginTop: normalize(24),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    lineHeight: normalize(24),
    color: COLOR_WHITE,
  },
  button: { width: '100%' },
  cancel: { borderWidth: 2, borderColor: BTN_BG_COLOR_V2, backgroundColor: 'transparent' },
  cancelText: { color: BTN_BG_COLOR_V2 },
});
