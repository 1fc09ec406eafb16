import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { actionClearSimSwapPhase } from '@/features/lineServices/state/simSwap';
import { getProfileData } from '@/features/profile/state/profileApi';
import { actionResetToDefault } from '@/features/signIn/state/auth';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { COLOR_BLACK, COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { useOnMount } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { enterApp } from './enterApp';

declare module '@/services/navigation' {
  interface RouteParams {
    ACTIVATION_COMPLETED: { isInAppp?: boolean } | undefined;
    ACTIVATION_COMPLETE_IN_APP: { isInAppp: true };
  }
}

/** The end of a new-line journey, and with `isInAppp` that of a SIM swap. */
export function ActivationCompleted({ navigation, route }: ScreenProps<'ACTIVATION_COMPLETED'>) {
  const isInAppp = route.params?.isInAppp;
  const loginSheet = useRef<SheetHandle>(null);

  const entry = useRequest<void, void, unknown>(enterApp, { onError: () => loginSheet.current?.open() });
  const leaveToLogIn = () => {
    dispatchAction(actionResetToDefault());
    leaveJourney(navigation);
  };

  const returnHome = () => {
    dispatchAction(actionClearSimSwapPhase());
    // The home tab may still show why the swap had failed.
    navigation.navigate(HOME_ROUTE);
  };
  const refresh = useRequest(getProfileData, { onAnswer: returnHome, onError: returnHome });

  useNoBackKey();
  // Whoever has not left the app since he made the account is still signed in.
  useOnMount(() => {
    if (!isInAppp && getState().authReducer.isLoggedIn) entry.send();
  });

  return (
    <View style={[styles.page, isInAppp && styles.overTabs]}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <AppText role="heading" style={styles.title} testID="onActivationCompletedHomeTitle">
        {strings('activation_complete_title')}
      </AppText>
      <AppText style={styles.message} testID="onActivationCompletedHomeMsg">
        {strings(isInAppp ? 'activation_complete_simswap_message' : 'activation_complete_message')}
      </AppText>
      <Image source={images.celebrate} resizeMode="contain" style={styles.picture} />
      <Button
        text={strings('activation_complete_button')}
        onPress={() => (isInAppp ? refresh : entry).send()}
        testID="onActivationCompletedHomeButton"
      />
      <SuccessBottomSheet
        ref={loginSheet}
        message={strings('activation_complete_login_message')}
        onClose={leaveToLogIn}
      />
      <Loader loading={entry.isBusy || refresh.isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    gap: normalize(16),
    paddingTop: normalize(56),
    paddingBottom: normalize(32),
    backgroundColor: COLOR_TIME_SLOT,
  },
  overTabs: { paddingBottom: TOP_UP_BUTTON_ROOM },
  title: { fontFamily: Gilroy.Extrabold, fontSize: normalize(40), color: VIOLET_COLOR, textAlign: 'center' },
  message: { fontFamily: Gilroy.Bold, fontSize: normalize(24), color: COLOR_BLACK, textAlign: 'center' },
  picture: { flex: 1, width: '80%', alignSelf: 'center' },
});
