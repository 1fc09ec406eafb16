import { Pressable, StyleSheet } from 'react-native';
import { isAppLangKurdish } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { DownCircleIcon, UpCircleIcon } from '@/ui/icons';

type Props = {
  title: string;
  isOpen: boolean;
  hasIcon?: boolean;
  onPress: () => void;
  testIds: { row: string; title: string };
};

/** The head of a list that folds. While it is open it joins the list, which has `foldStyles.body`. */
export function FoldHeader({ title, isOpen, hasIcon = true, onPress, testIds }: Props) {
  const Icon = isOpen ? UpCircleIcon : DownCircleIcon;
  return (
    <Pressable
      {...setTestIdParams(testIds.row)}
      accessibilityRole="button"
      aria-expanded={isOpen}
      onPress={onPress}
      style={[styles.row, isOpen && styles.open]}
    >
      <AppText style={[styles.title, isAppLangKurdish() && styles.kurdishTitle]} testID={testIds.title}>
        {title}
      </AppText>
      {hasIcon && <Icon size={normalize(22)} color={isOpen ? VIOLET_COLOR : COLOR_TEXT} />}
    </Pressable>
  );
}

const RADIUS = normalize(7);
const GAP = normalize(10);

export const foldStyles = StyleSheet.create({
  body: {
    marginBottom: GAP,
    borderBottomStartRadius: RADIUS,
    borderBottomEndRadius: RADIUS,
    backgroundColor: COLOR_WHITE,
  },
  content: { gap: GAP, padding: normalize(14) },
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: normalize(45),
    marginBottom: GAP,
    paddingHorizontal: normalize(14),
    borderRadius: RADIUS,
    backgroundColor: COLOR_WHITE,
  },
  open: { marginBottom: 0, borderBottomStartRadius: 0, borderBottomEndRadius: 0 },
  title: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(18) },
  kurdishTitle: { fontSize: normalize(16) },
});
