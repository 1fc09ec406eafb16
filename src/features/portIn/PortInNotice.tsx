import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';

type Props = { picture?: ReactNode; title: string; text?: string; titleId: string };

/** Why the number does not move on, in the middle of a violet page. */
export const PortInNotice = ({ picture, title, text, titleId }: Props) => (
  <View aria-live="polite" style={styles.notice}>
    {picture ?? <Image source={images.svgImages.mnp.mnpError} resizeMode="contain" style={styles.picture} />}
    <AppText role="heading" style={styles.title} testID={titleId}>
      {title}
    </AppText>
    {!!text && <AppText style={styles.text}>{text}</AppText>}
  </View>
);

const styles = StyleSheet.create({
  notice: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(16),
    paddingVertical: normalize(16),
  },
  picture: { width: normalize(200), height: normalize(172) },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_WHITE, textAlign: 'center' },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_WHITE, textAlign: 'center' },
});
