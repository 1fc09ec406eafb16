import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

export const getClassName = (className = '') => {
  if (className.startsWith('Data')) return strings('data');
  if (className.startsWith('Voice')) return strings('voice');
  return className.startsWith('Text') ? strings('sms') : '';
};

const { data: DataIcon, voice: VoiceIcon, sms: SmsIcon } = images.svgImages;

type Props = { className?: string; testID?: string };

/** Says whether a usage line is about data, calls or messages. */
export function AllowanceKind({ className = '', testID }: Props) {
  const Icon = className.startsWith('Data') ? DataIcon : className.startsWith('Voice') ? VoiceIcon : SmsIcon;
  return (
    <View style={styles.kind}>
      <Icon width={normalize(20)} height={normalize(20)} />
      <AppText style={styles.label} testID={testID}>
        {getClassName(className)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  kind: { flexDirection: 'row', alignItems: 'center', marginBottom: normalize(8) },
  label: { marginStart: normalize(8), fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
});
