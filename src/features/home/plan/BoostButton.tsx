import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { DISABLE_HOME_CONTROL_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { useLocks } from '../state/locks';

type Props = { allowance: TextKey; onPress?: () => void; testID?: string };

/** Leads to more of an allowance. */
export const BoostButton = ({ allowance, onPress, testID }: Props) => {
  const { isLocked } = useLocks();
  return (
    <Button
      text={strings('home_screen_boost_button_text')}
      accessibilityLabel={`${strings('home_screen_boost_button_text')} ${strings(allowance)}`}
      isActive={!isLocked}
      isShadow={false}
      style={styles.button}
      inActiveStyle={styles.locked}
      textStyle={styles.text}
      onPress={onPress}
      testID={testID}
    />
  );
};

const styles = StyleSheet.create({
  button: {
    width: normalize(84),
    height: normalize(30),
    marginTop: normalize(8),
    borderRadius: normalize(15),
    backgroundColor: VIOLET_COLOR,
  },
  locked: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  text: { fontFamily: Gilroy.Bold, fontSize: normalize(14) },
});
