import { StyleSheet, View } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { zendeskOpenHelpCenter } from '@/services/helpCentre';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { getState } from '@/services/state/handle';
import { COLOR_TIME_SLOT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { goBackTo, readHasAddOnPage, stepHeaderTargets } from './backTargets';
import {
  forgetAccountDraft,
  type Navigation,
  signOutAfterLeaving,
  useHasOrderInProgress,
} from './headerActions';
import { HeaderButton } from './HeaderButton';

type Props = {
  navigation: Navigation;
  /** 1 to 7. */
  step?: number;
  /** Replaces the step's title drawing. */
  StepTextSVG?: Drawing;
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
  isKivo = false,
  backTo = '',
  backVisible = true,
  homeVisible = true,
  helpVisible = true,
  showLogoutProps = false,
}: Props) {
  const hasOrder = useHasOrderInProgress(2);

  const goBack = async () => goBackTo(navigation, stepHeaderTargets[backTo], await readHasAddOnPage());
  const goHome = () => {
    navigation.navigate(ONBORDING_HOME_ROUTE_REVAMP);
    forgetAccountDraft();
  };
  const logOut = () => {
    navigation.navigate(ONBORDING_HOME_ROUTE_REVAMP);
    signOutAfterLeaving();
  };

  return (
    <View style={styles.band}>
      <View style={styles.bar}>
        <StepPicture step={step} title={StepTextSVG ?? titleOf(step, isKivo)} />
        <View style={styles.buttons}>
          {backVisible && (
            <HeaderButton kind="back" onPress={goBack}>
              <BackArrow />
            </HeaderButton>
          )}
          <View style={styles.space} />
          {homeVisible && (
            <HeaderButton kind="home" onPress={goHome}>
              <HomeIcon width={normalize(29)} height={normalize(29)} />
            </HeaderButton>
          )}
          {(showLogoutProps || hasOrder) && (
            <HeaderButton kind="logout" onPress={logOut} {...setTestIdParams('LogoutOnBoard')}>
              <LogoutIcon color={COLOR_WHITE} />
            </HeaderButton>
          )}
          {helpVisible && (
            <HeaderButton kind="help" onPress={() => zendeskOpenHelpCenter(getState().authReducer.loginData)}>
              <HelpIcon color={COLOR_WHITE} />
            </HeaderButton>
          )}
        </View>
      </View>
    </View>
  );
}

function StepPicture({ step, title: Title }: { step: number; title?: Drawing }) {
  const isStep = step >= 1 && step <= 7;
  const [Step, StepAr, Number, NumberAr] = stepDrawings[isStep ? step - 1 : 0];
  const StepDrawing = isRTL() && isStep ? StepAr : Step;
  const NumberDrawing = isRTL() ? NumberAr : Number;
  return (
    <View style={styles.picture}>
      <StepDrawing {...(isStep && stepSize(step))} />
      <View style={styles.titleRow}>
        <NumberDrawing {...(isRTL() && step === 1 && { height: normalize(35) })} />
        {Title && <Title style={styles.title} />}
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

const titles: Record<number, [Drawing, Drawing]> = {
  1: [pictures.chooseYourNumber, pictures.chooseYourNumberAr],
  2: [pictures.byop, pictures.byopAr],
  4: [pictures.myAccount, pictures.myAccountAr],
  5: [pictures.checkout, pictures.checkoutAr],
  6: [pictures.trackHeader, pictures.trackHeaderAr],
};
const kivoTitle = [pictures.bringYourKivoNumber, pictures.bringYourKivoNumberAr];

const titleOf = (step: number, isKivo: boolean): Drawing | undefined =>
  (step === 1 && isKivo ? kivoTitle : titles[step])?.[isRTL() ? 1 : 0];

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
  },
  title: { marginStart: normalize(8) },
});
