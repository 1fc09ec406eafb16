import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { Image, Keyboard, StyleSheet, View } from 'react-native';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { isPortIn } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { INPUT_KIVO_AGREEMENT, INPUT_KIVO_NUMBER, INPUT_KIVO_OTP_VALIDATOR } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { mnpValidationClearRequest } from '../state/numberCheck';
import { KivoNumberRow } from './KivoNumberRow';
import { askForKivoCode, isCodeSent, isNumberRefused } from './moveNumber';
import { DIGIT_COUNT, noNumber, split, type TypedNumber } from './typedNumber';

const numberOfResumedJourney = (): TypedNumber => {
  const session = getState().userSessionReducer.response;
  const phoneNo = session?.journeyType && isPortIn(session.journeyType) && session.userDetails?.phoneNo;
  return phoneNo ? split(phoneNo.slice(1)) : noNumber;
};

/** Asks which number is to move. Kivo checks it, and sends a code to it. */
export function InputKivoNumber({ navigation }: ScreenProps<'INPUT_KIVO_NUMBER'>) {
  const { isFetching, mnpValidationResponse, error } = useSlice('mnpValidationReducer');
  const isFocused = useIsFocused();
  const [number, setNumber] = useState(numberOfResumedJourney);
  const [isRefused, setIsRefused] = useState(false);
  const msisdn = `7${number.prefix}${number.digits}`;

  useOnMount(() => trackJourneyScreen('kivomnp_input'));

  // The slice is followed, since a check that the code screen repeats leads through the agreement too.
  useOnChange(mnpValidationResponse, answer => {
    // With a SIM from a store the next pages lie above this one, and the first code may have led there meanwhile.
    const inFront = navigation.getState().routes.at(-1)?.name;
    const isWaitedFor = inFront === INPUT_KIVO_NUMBER || inFront === INPUT_KIVO_OTP_VALIDATOR;
    if (!isWaitedFor || !isCodeSent(answer)) return;
    setIsRefused(false);
    AppStorage.setIsGoneBackFromMNPToMSISDNMain(false);
    navigation.navigate(INPUT_KIVO_AGREEMENT, { msisdn });
    trackEvent(strings('event_kivo_mnp_submitted'));
  });
  useOnChange(error, () => isNumberRefused(error) && setIsRefused(true));

  const change = (typed: TypedNumber) => {
    setIsRefused(false);
    setNumber(typed);
  };

  const check = () => {
    setIsRefused(!number.prefix);
    if (!number.prefix) return;
    Keyboard.dismiss();
    dispatchAction(mnpValidationClearRequest());
    askForKivoCode(msisdn);
  };

  return (
    <ModalPage title={strings('input_kivo_number_title')}>
      <KeyboardAwareScrollView
        bounces={false}
        extraHeight={normalize(120)}
        contentContainerStyle={styles.content}
      >
        <Image source={images.mnpMain} resizeMode="contain" style={styles.picture} />
        <AppText style={styles.label}>{strings('input_kivo_number_main_text')}</AppText>
        <KivoNumberRow number={number} onChange={change} />
        {isRefused && (
          <ErrorBanner
            text={strings('input_kivo_number_mnp_error')}
            onDismiss={() => change(noNumber)}
            crossTestId="kivoNumberCrossId"
          />
        )}
        <View style={styles.foot}>
          <Button
            text={strings('input_kivo_number_next_button')}
            isActive={number.digits.length === DIGIT_COUNT}
            style={styles.button}
            inActiveStyle={styles.button}
            onPress={check}
            testID="kivoNumberNextId"
          />
        </View>
      </KeyboardAwareScrollView>
      <LoaderV2 loading={isFocused && isFetching} />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: normalize(12), padding: PAGE_MARGIN },
  picture: { width: '100%', height: normalize(170), marginBottom: normalize(16) },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_WHITE, textAlign: 'left' },
  foot: { marginTop: 'auto' },
  button: { width: '100%' },
});
