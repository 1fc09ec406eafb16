import { Image, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { type SensorType, TOUCH_ID } from '@/services/device/biometrics/types';
import { isIos } from '@/services/device/platform';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = { sensorType: SensorType; onPress: () => void };

const { touchId, faceId, biometric } = images.loginImages;

const lookOf = (sensorType: SensorType) => {
  if (!isIos) {
    return {
      picture: biometric,
      text: strings('login_with_another_option_text_android'),
      testID: 'loginBiometricAndrdId',
      textTestID: 'loginBiometricTextAndrdId',
    };
  }
  const isFinger = sensorType === TOUCH_ID;
  return {
    picture: isFinger ? touchId : faceId,
    text: strings(
      isFinger ? 'login_with_another_option_touch_id_text_ios' : 'login_with_another_option_text_ios',
    ),
    testID: 'loginBiometricId',
    textTestID: 'loginBiometricTextId',
  };
};

/** Signs in again with the name and password of the last time. */
export function BiometricEntry({ sensorType, onPress }: Props) {
  const { picture, text, testID, textTestID } = lookOf(sensorType);
  return (
    <AppTouchable testID={testID} style={styles.row} onPress={onPress}>
      <Image source={picture} style={styles.picture} />
      <AppText style={styles.text} testID={textTestID}>
        {text}
      </AppText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: normalize(14),
    marginBottom: normalize(20),
  },
  picture: { width: 60, height: 60 },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), textAlign: 'left' },
});
