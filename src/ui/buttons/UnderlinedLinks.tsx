import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Spacer } from '../Spacer';
import { usePressGuard } from '../usePressGuard';

type Props = { textMessage: string; onTap?: () => void; testId?: string; disabled?: boolean };

const { CustomizeIcon, checkoutSummary } = images.svgImages;
const EditIcon = checkoutSummary.editIcon;

/** An underlined text and the customise icon, at the end of the line. */
export const TouchableUnderlineText = ({ textMessage, ...press }: Props) => (
  <Link {...press}>
    <AppText style={styles.text}>{textMessage}</AppText>
    <Spacer size={5} isHorizontal />
    <CustomizeIcon width={16} height={16} style={isRTL() && styles.mirrored} />
  </Link>
);

/** A pencil and an underlined text, at the end of the line. */
export const TouchableUnderlineTextRightIcon = ({
  textMessage,
  textStyle,
  color = COLOR_WHITE,
  ...press
}: Props & { textStyle?: StyleProp<TextStyle>; color?: string }) => (
  <Link {...press}>
    <EditIcon color={color} style={styles.pencil} />
    <Spacer size={5} isHorizontal />
    <AppText style={[styles.text, textStyle]}>{textMessage}</AppText>
  </Link>
);

const Link = ({
  onTap,
  testId,
  disabled,
  children,
}: Omit<Props, 'textMessage'> & { children: ReactNode }) => (
  <Pressable
    {...setTestIdParams(testId)}
    accessible
    accessibilityRole="button"
    disabled={disabled}
    hitSlop={8}
    onPress={usePressGuard(disabled ? undefined : onTap)}
    style={styles.link}
  >
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end' },
  text: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(13),
    color: COLOR_WHITE,
    textAlign: 'right',
    textDecorationLine: 'underline',
  },
  mirrored: { transform: [{ scaleX: -1 }] },
  pencil: { alignSelf: 'center' },
});
