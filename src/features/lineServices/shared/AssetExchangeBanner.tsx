import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { isRTL } from '@/i18n/direction';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { setTestIdParams } from '@/services/format/testIds';
import type { Navigation } from '@/services/navigation';
import { ASSET_EXCHANGE } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { ASSET_EXCHANGE_BRIGHT_YELLOW_COLOR, ASSET_EXCHANGE_YELLOW_COLOR, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { hasNativeDriver } from '@/ui/nativeDriver';
import { assetExchangeSetInitiationLocation, ExchangeSource } from '../state/assetExchange';

const STEPS = [2, -2, 2, 0];

const shakeAnimation = (offset: Animated.Value) =>
  Animated.loop(
    Animated.sequence(
      STEPS.map(toValue =>
        Animated.timing(offset, { toValue, duration: 100, useNativeDriver: hasNativeDriver }),
      ),
    ),
  );

type Props = {
  navigation: Navigation;
  isDataLow: boolean;
  isVoiceLow: boolean;
  assetExchangeExpiry: string;
};

/** Offers to exchange data for minutes, or the reverse, when one of them runs low. */
export const AssetExchangeBanner = ({ navigation, isDataLow, isVoiceLow, assetExchangeExpiry }: Props) => {
  const [offset] = useState(() => new Animated.Value(1));
  const Icon = images.svgImages.assetExchangeIcon;

  useEffect(() => {
    if (!isDataLow && !isVoiceLow) return;
    const shake = shakeAnimation(offset);
    shake.start();
    return () => shake.stop();
  }, [isDataLow, isVoiceLow, offset]);

  const open = () => {
    dispatchAction(assetExchangeSetInitiationLocation(ExchangeSource.BANNER));
    navigation.navigate(ASSET_EXCHANGE);
  };

  return (
    <Animated.View
      {...setTestIdParams('assetExchangeContainerId')}
      style={[styles.banner, { transform: [{ translateX: offset }] }]}
    >
      <Icon width={normalize(35)} height={normalize(30)} />
      <View style={styles.texts}>
        <AppText style={styles.title}>
          {strings(isVoiceLow ? 'asset_exchange_low_voice' : 'asset_exchange_low_data')}
        </AppText>
        <AppText style={styles.expiry}>{assetExchangeExpiry}</AppText>
      </View>
      <Button
        text={strings('asset_exchange_button')}
        isShadow={false}
        style={styles.button}
        textStyle={styles.buttonText}
        onPress={open}
        testID="AssetExchangeButtonID"
      />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: normalize(77),
    marginBottom: normalize(6),
    paddingStart: normalize(19),
    borderWidth: isIos ? 1.5 : 4,
    borderColor: ASSET_EXCHANGE_YELLOW_COLOR,
    borderRadius: normalize(10),
    backgroundColor: COLOR_WHITE,
  },
  texts: { flex: 1, marginHorizontal: normalize(12) },
  title: { fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  expiry: { fontFamily: Gilroy.Regular, fontSize: normalize(isRTL() ? 11 : 13) },
  button: {
    width: normalize(83),
    height: normalize(25),
    marginTop: 0,
    marginEnd: normalize(12),
    backgroundColor: ASSET_EXCHANGE_BRIGHT_YELLOW_COLOR,
  },
  buttonText: { fontFamily: Gilroy.Medium, fontSize: normalize(13) },
});
