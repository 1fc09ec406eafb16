import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { strings } from '@/i18n/locale';
import { SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import type { ScreenProps } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { COLOR_BLACK, COLOR_TEXT, COLOR_TIME_SLOT, LIGHT_VIOLET_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { useActivationPolling } from './useActivationPolling';

declare module '@/services/navigation' {
  interface RouteParams {
    POLLING_SCREEN:
      | { isInAppp?: boolean; isWorkingOnRequest?: boolean; orderType?: string | null; paymentMode?: number }
      | undefined;
  }
}

const { SandGlass } = extraImages;
const RING = normalize(190);

/** Where a newcomer waits for the line, and a subscriber for a swapped SIM or for the check of his papers. */
export function PollingScreen({ navigation, route }: ScreenProps<'POLLING_SCREEN'>) {
  const { isInAppp = false, isWorkingOnRequest, orderType } = route.params ?? {};
  const isSimSwap = isInAppp && orderType === SIM_SWAP_ORDER_TYPE;

  useActivationPolling(!isInAppp ? 'line' : isSimSwap && !isWorkingOnRequest ? 'swappedSim' : undefined);
  // Beneath lie the steps of an order that is paid, or the pages that awaited the courier.
  useBackKey(() => isInAppp && navigation.navigate(HOME_ROUTE));

  const body = (
    <ScrollView bounces={false} contentContainerStyle={styles.content}>
      <View style={styles.ring}>
        <View style={styles.disc}>
          <TurningGlass />
        </View>
      </View>
      <AppText role="heading" style={styles.title} testID="PollingScreenOnHoldTextID">
        {strings('order_tracking_hold')}
      </AppText>
      <AppText style={styles.text} testID="PollingScreenInProgressTextID">
        {strings(isInAppp && !isSimSwap ? 'order_in_progress' : 'order_tracking_subtitle')}
      </AppText>
    </ScrollView>
  );

  return isInAppp ? (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <Header
        navigation={navigation}
        homeVisible={false}
        helpVisible
        onBackPress={() => navigation.navigate(HOME_ROUTE)}
      />
      <Panel>{body}</Panel>
    </View>
  ) : (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader navigation={navigation} backVisible={false} showLogoutProps careVisible />
      {body}
    </View>
  );
}

/** It rests between its turns: a wait can last for hours, and must not keep the phone busy with drawing. */
function TurningGlass() {
  const angle = useSharedValue(0);
  useEffect(() => {
    let turns = 0;
    const timer = setInterval(() => {
      turns += 1;
      angle.value = withTiming(turns * 180, { duration: 800 });
    }, 5000);
    return () => clearInterval(timer);
  }, [angle]);
  return (
    <Animated.View style={useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.value}deg` }] }))}>
      <SandGlass width={normalize(84)} height={normalize(84)} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_TIME_SLOT },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(18),
    padding: normalize(32),
  },
  ring: {
    width: RING,
    height: RING,
    marginBottom: normalize(20),
    padding: normalize(18),
    borderWidth: 6,
    borderColor: LIGHT_VIOLET_COLOR,
    borderRadius: RING,
  },
  disc: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RING,
    backgroundColor: VIOLET_COLOR,
  },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(28), color: COLOR_BLACK, textAlign: 'center' },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(18), color: COLOR_TEXT, textAlign: 'center' },
});
