import { StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { setTestIdParams } from '@/services/format/testIds';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { COLOR_TIME_SLOT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { goBackTo, readHasAddOnPage, stepHeaderTargets } from './backTargets';
import { forgetAccountDraft, type Navigation, openHelpCentre, useMaySignOut } from './headerActions';
import { HeaderButton } from './HeaderButton';
import { leaveJourney } from './leaveJourney';

type Props = {
  navigation: Navigation;
  /** 1 to 7. */
  step?: number;
  /** Replaces the step's title drawing. */
  StepTextSVG?: Drawing;
  /** What that drawing says, for screen readers. */
  spokenTitle?: TextKey;
  /** Step 1 brings a Kivo number instead of choosing one. */
  isKivo?: boolean;
  backTo?: string;
  backVisible?: boolean;
  homeVisible?: boolean;
  helpVisible?: boolean;
  showLogoutProps?: boolean;
};

const { svgImages: pictures } = images;
const { back: BackArrow, homeIcon: HomeIcon, onboardingLogoutWhilte: LogoutIcon, help: HelpIcon } = pictures;

/** The tall violet bar with the step's number and title. */
export function Header({
  navigation,
  step = 0,
  StepTextSVG,
  spokenTitle,
  isKivo = false,
  backTo = '',
  backVisible = true,
  homeVisible = true,
  helpVisible = true,
  showLogoutProps = false,
}: Props) {
  const maySignOut = useMaySignOut(2);

  const moveBack = async () => goBackTo(navigation, stepHeaderTargets[backTo], await readHasAddOnPage());
  const goHome = () => {
    navigation.navigate(ONBORDING_HOME_ROUTE_REVAMP);
    forgetAccountDraft();
  };

  return (
    <View style={styles.band}>
      <View style={styles.bar}>
        <StepPicture step={step} isKivo={isKivo} title={StepTextSVG} spokenTitle={spokenTitle} />
        <View style={styles.buttons}>
          {backVisible && (
            <HeaderButton kind="back" onPress={moveBack}>
              <BackArrow />
            </HeaderButton>
          )}
          <View style={styles.space} />
          {homeVisible && (
            <HeaderButton kind="home" onPress={goHome}>
              <HomeIcon width={normalize(29)} height={normalize(29)} />
            </HeaderButton>
          )}
          {(showLogoutProps || maySignOut) && (
            <HeaderButton
              kind="logout"
              onPress={() => leaveJourney(navigation)}
              {...setTestIdParams('LogoutOnBoard')}
            >
              <LogoutIcon color={COLOR_WHITE} />
            </HeaderButton>
          )}
          {helpVisible && (
            <HeaderButton kind="help" onPress={openHelpCentre}>
              <HelpIcon color={COLOR_WHITE} />
            </HeaderButton>
          )}
        </View>
      </View>
    </View>
  );
}

type StepPictureProps = { step: number; isKivo: boolean; title?: Drawing; spokenTitle?: TextKey };

function StepPicture({ step, isKivo, title, spokenTitle }: StepPictureProps) {
  const [name, ...drawings] = (step === 1 && isKivo ? kivoTitle : titles[step]) ?? [];
  const Title = title ?? drawings[isRTL() ? 1 : 0];
  const isStep = step >= 1 && step <= 7;
  const [Step, StepAr, Number, NumberAr] = stepDrawings[isStep ? step - 1 : 0];
  const StepDrawing = isRTL() && isStep ? StepAr : Step;
  const NumberDrawing = isRTL() ? NumberAr : Number;
  return (
    <View style={styles.picture}>
      <StepDrawing {...(isStep && stepSize(step))} />
      <View
        style={styles.titleRow}
        {...(name && {
          accessible: true,
          accessibilityRole: 'header',
          accessibilityLabel: strings(spokenTitle ?? name),
        })}
      >
        <NumberDrawing {...(isRTL() && step === 1 && { height: normalize(35) })} />
        {Title && <Title />}
      </View>
    </View>
  );
}

const stepSize = (step: number) => {
  if (!isRTL()) return { height: normalize(116) };
  return step === 1 ? { height: normalize(88) } : {};
};

const stepDrawings = [
  [pictures.stepOne, pictures.stepOneAr, pictures.headerNo1, pictures.headerNo1Ar],
  [pictures.stepTwo, pictures.stepTwoAr, pictures.headerNo2, pictures.headerNo2Ar],
  [pictures.stepThree, pictures.stepThreeAr, pictures.headerNo3, pictures.headerNo3Ar],
  [pictures.stepFour, pictures.stepFourAr, pictures.headerNo4, pictures.headerNo4Ar],
  [pictures.stepFive, pictures.stepFiveAr, pictures.headerNo5, pictures.headerNo5Ar],
  [pictures.stepSix, pictures.stepSixAr, pictures.headerNo6, pictures.headerNo6Ar],
  [pictures.stepSeven, pictures.stepSevenAr, pictures.headerNo7, pictures.headerNo7Ar],
];

type StepTitle = [spoken: TextKey, fromLeft: Drawing, fromRight: Drawing];

const titles: Partial<Record<number, StepTitle>> = {
  1: ['pillar2_text', pictures.chooseYourNumber, pictures.chooseYourNumberAr],
  2: ['plan_selection_build_your_plan', pictures.byop, pictures.byopAr],
  4: ['stepper_account', pictures.myAccount, pictures.myAccountAr],
  5: ['checkout_summary_checkout', pictures.checkout, pictures.checkoutAr],
  6: ['tracking_screen_header', pictures.trackHeader, pictures.trackHeaderAr],
};
const kivoTitle: StepTitle = [
  'input_kivo_number_title',
  pictures.bringYourKivoNumber,
  pictures.bringYourKivoNumberAr,
];

const styles = StyleSheet.create({
  band: { backgroundColor: COLOR_TIME_SLOT },
  bar: {
    height: normalize(130),
    borderBottomStartRadius: normalize(60),
    backgroundColor: VIOLET_COLOR,
    overflow: 'hidden',
  },
  buttons: { flexDirection: 'row', alignItems: 'center', padding: normalize(10) },
  space: { flex: 1 },
  picture: {
    position: 'absolute',
    top: normalize(isRTL() ? 64 : 32),
    start: normalize(44),
  },
  titleRow: {
    position: 'absolute',
    top: normalize(isRTL() ? 26 : 40),
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(8),
  },
});
