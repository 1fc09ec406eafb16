import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { getSensorType, release } from '@/services/device/biometrics';
import { FACE_ID, type SensorType, TOUCH_ID } from '@/services/device/biometrics/types';
import type { ScreenProps } from '@/services/navigation';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK, COLOR_TIME_SLOT, COLOR_PURPLE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { useOnMount } from '@/ui/hooks/timing';

const { touchId, faceId, biometric } = images.loginImages;

/** Invites the user to sign in with a finger or a face from now on. */
export function Biometric({ navigation }: ScreenProps<'BIOMATRIC_ROUTE'>) {
  const [sensorType, setSensorType] = useState<SensorType>();

  useOnMount(() => {
    getSensorType()
      .then(setSensorType, () => {})
      .finally(release);
  });

  const onPressEnabled = () => {
    if (sensorType === TOUCH_ID || sensorType === 'Biometrics') AppStorage.enableTouchId(true);
    else AppStorage.enableFaceId(true);
    navigation.goBack();
  };
  const onSkip = () => navigation.goBack();

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <View style={styles.message}>
        <Image
          source={sensorType === TOUCH_ID ? touchId : sensorType === FACE_ID ? faceId : biometric}
          style={styles.picture}
        />
        <AppText style={styles.text}>{strings('biomatric_enable_msg')}</AppText>
      </View>
      <Button text={strings('biomatric_enable_button')} onPress={onPressEnabled} />
      <AppTouchable style={styles.skip} onPress={onSkip}>
        <AppText style={styles.skipText}>{strings('biomatric_skip_msg')}</AppText>
      </AppTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLOR_TIME_SLOT },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: normalize(40) },
  picture: { width: 60, height: 60 },
  text: {
    marginTop: normalize(24),
    fontFamily: Gilroy.Regular,
    fontSize: normalize(20),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  skip: { alignSelf: 'center', padding: normalize(20), marginBottom: TOP_UP_BUTTON_ROOM },
  skipText: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_PURPLE },
});
