import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { MSISDN_PLAN_SELECTION, YOUR_LOCATION_SCREEN } from '@/services/routes';
import { COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { useAppWindow } from '@/ui/hooks/useAppWindow';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { usePressGuard } from '@/ui/usePressGuard';
import { TextButton } from '../TextButton';
import { findUncoveredCity, noteLocationAnswer } from './coverage';

declare module '@/services/navigation' {
  interface RouteParams {
    LOCATION_PERMISSION_SCREEN: { isJoinQelo: boolean };
  }
}

const { tazuWhiteLogo: TazuLogo, Rings, planSelection } = images.svgImages;

const benefits = [
  'location_permission_info_one',
  'location_permission_info_two',
  'location_permission_info_three',
] as const;

const RingsWithLocation = () => {
  const { width } = useAppWindow();
  return (
    <View style={[styles.rings, { width, height: width }]}>
      <Rings width={width - 20} height={width - 20} />
      <View style={styles.pinPlace}>
        <Image source={images.locationPinImage} resizeMode="contain" style={styles.pin} />
      </View>
    </View>
  );
};

const InfoSteps = ({ text, testID }: { text: string; testID: string }) => (
  <View style={styles.step}>
    <planSelection.whiteTick width={16} height={16} />
    <AppText style={[styles.text, styles.stepText]} testID={testID}>
      {text}
    </AppText>
  </View>
);

/** Says what the position is good for, and finds out by it whether a SIM can be delivered. */
export function LocationPermissionScreen({ navigation, route }: ScreenProps<'LOCATION_PERMISSION_SCREEN'>) {
  const { isJoinQelo } = route.params;
  const goOn = () => navigation.replace(MSISDN_PLAN_SELECTION, { isJoinQelo });

  const coverage = useRequest(findUncoveredCity, {
    onAnswer: city => (city ? navigation.navigate(YOUR_LOCATION_SCREEN, { city, isJoinQelo }) : goOn()),
    onError: goOn,
  });
  const goOnWithout = usePressGuard(() => {
    noteLocationAnswer(false);
    goOn();
  });

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <RingsWithLocation />
      <ScrollView contentContainerStyle={styles.page} bounces={false}>
        <View style={styles.logo}>
          <TazuLogo width={120} height={44} />
        </View>
        <View style={styles.texts}>
          <AppText style={styles.title} accessibilityRole="header" testID="locationTextId">
            {strings('location_permission_title')}
          </AppText>
          <AppText style={styles.text} testID="locationFollowingBenefitTextId">
            {strings('location_permission_sub_title')}
          </AppText>
          {benefits.map((key, index) => (
            <InfoSteps key={key} text={strings(key)} testID={`locationBenifitTextMsgId_${index + 1}`} />
          ))}
        </View>
        <Button
          text={strings('location_permission_button_text')}
          textStyle={{ fontSize: normalize(isAppLangKurdish() ? 11 : 15) }}
          onPress={() => coverage.send()}
          testID="enableLocationBtnId"
        />
        <TextButton
          text={strings('location_permission_link')}
          onPress={goOnWithout}
          testID="notEnableLocationBtnId"
        />
      </ScrollView>
      <Loader loading={coverage.isBusy} message={strings('loader_loading_message')} />
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  page: { flexGrow: 1, paddingBottom: 8 },
  logo: { flex: 1, alignItems: 'center', paddingTop: normalize(30) },
  rings: { ...centred, position: 'absolute', top: '10%' },
  pinPlace: { ...StyleSheet.absoluteFill, ...centred },
  pin: { width: normalize(100), height: normalize(100), marginBottom: normalize(70) },
  texts: { gap: 12, paddingHorizontal: '7.5%', paddingBottom: 12 },
  title: { fontFamily: Gilroy.Extrabold, fontSize: normalize(30), color: COLOR_WHITE },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(15), color: COLOR_WHITE },
  step: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  stepText: { flex: 1 },
});
