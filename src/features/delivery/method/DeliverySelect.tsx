import { useIsFocused } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';
import { ChooseYourSimTypeSheet } from '@/features/newLine/shared/ChooseYourSimTypeSheet';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { useMethodChoice } from './useMethodChoice';

const { Rings } = images.svgImages;
const RINGS_SIZE = APP_WINDOW.width - 20;

/** Home delivery or store pickup. */
export function DeliverySelect(screen: ScreenProps<'DELIVERY_SELECT'>) {
  const { simChoice, isBusy, isBackAllowed, goBack, button } = useMethodChoice(screen);
  const isFocused = useIsFocused();

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <View style={styles.rings}>
        <Rings width={RINGS_SIZE} height={RINGS_SIZE} />
      </View>
      <OnBoardingNewheader
        navigation={screen.navigation}
        backVisible={isBackAllowed}
        onBackPress={goBack}
        careVisible
      />
      <View style={styles.steps}>
        <Stepper activeIndex={2} />
      </View>
      <AppText accessibilityRole="header" style={styles.title} testID="simReceiveInfoId">
        {strings('delivery_select_header')}
      </AppText>
      <View style={styles.middle}>
        <Image source={images.deliveryDeadline} resizeMode="contain" style={styles.picture} />
      </View>
      <Button
        {...button('HOME_DELIVERY')}
        text={strings('delivery_select_button_text_1')}
        testID="homeDeliveryBtnId"
      />
      <Button
        {...button('STORE_PICKUP')}
        text={strings('delivery_select_button_text_2')}
        testID="storePickupBtnId"
      />
      {simChoice.isEsimOffered && (
        <ChooseYourSimTypeSheet
          ref={simChoice.chooseYourSimTypeSheetRef}
          onClose={simChoice.chooseYourSimTypeSheetOnClose}
        />
      )}
      <LoaderV2 loading={isFocused && isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingBottom: normalize(24), backgroundColor: VIOLET_COLOR_V2 },
  steps: { marginHorizontal: normalize(16) },
  rings: { position: 'absolute', top: '28%', alignSelf: 'center' },
  title: { margin: normalize(20), fontFamily: Gilroy.Extrabold, fontSize: normalize(28), color: COLOR_WHITE },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: '75%', height: '75%' },
});
