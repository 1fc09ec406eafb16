import { StyleSheet, View } from 'react-native';
import {
  ARABIC_LANGUAGE,
  ARABIC_TEXT,
  ENGLISH_LANGUAGE,
  ENGLISH_TEXT,
  KURDISH_LANGUAGE,
  KURDISH_TEXT,
} from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, ITEM_BG_COLOR, VIOLET_COLOR } from '@/theme/colors';
import type { Drawing } from '@/theme/drawing';
import { Gilroy } from '@/theme/fonts';
import { startImages } from '@/theme/startImages';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { DropdownArrowDownComponent, DropdownArrowUpComponent } from '@/ui/DropdownArrows';
import { useBackKey } from '@/ui/hooks/useBackKey';

const options = [
  {
    label: ENGLISH_TEXT,
    value: ENGLISH_LANGUAGE,
    Flag: startImages.britishFlag,
    testId: 'languageSelectorDropDownEnglishOption',
  },
  {
    label: ARABIC_TEXT,
    value: ARABIC_LANGUAGE,
    Flag: startImages.iraqiFlag,
    testId: 'languageSelectorDropDownArabicOption',
  },
  {
    label: KURDISH_TEXT,
    value: KURDISH_LANGUAGE,
    Flag: startImages.iraqiFlag,
    testId: 'languageSelectorDropDownKurdishOption',
  },
];

const Language = ({ label, Flag }: { label: string; Flag: Drawing }) => (
  <>
    <View style={styles.flag}>
      <Flag width="100%" height="100%" />
    </View>
    <AppText style={styles.label} numberOfLines={1}>
      {label}
    </AppText>
  </>
);

type Props = {
  value: string;
  isOpen: boolean;
  onToggle: () => void;
  onSelect: (language: string) => void;
};

/** The open list lies over what stands below it. */
export function LanguageSelector({ value, isOpen, onToggle, onSelect }: Props) {
  const chosen = options.find(option => option.value === value) ?? options[0];
  const Arrow = isOpen ? DropdownArrowUpComponent : DropdownArrowDownComponent;
  useBackKey(onToggle, isOpen);

  return (
    <View style={styles.place}>
      <View style={styles.selector}>
        <AppTouchable
          style={styles.row}
          onPress={onToggle}
          aria-expanded={isOpen}
          {...setTestIdParams('languageDropdown')}
        >
          <Language {...chosen} />
          <Arrow color={COLOR_WHITE} />
        </AppTouchable>
        {isOpen &&
          options.map(({ testId, ...option }) => (
            <AppTouchable
              key={option.value}
              style={[styles.row, option.value === value && styles.chosen]}
              onPress={() => onSelect(option.value)}
              accessibilityRole="radio"
              aria-checked={option.value === value}
              {...setTestIdParams(testId)}
            >
              <Language {...option} />
            </AppTouchable>
          ))}
      </View>
    </View>
  );
}

const HEIGHT = 48;

const styles = StyleSheet.create({
  place: { width: 120, height: HEIGHT, alignSelf: 'center', zIndex: 1 },
  selector: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    borderRadius: HEIGHT / 2,
    overflow: 'hidden',
    backgroundColor: ITEM_BG_COLOR,
  },
  row: { height: HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10 },
  chosen: { backgroundColor: VIOLET_COLOR },
  flag: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: COLOR_WHITE,
    overflow: 'hidden',
  },
  label: {
    flex: 1,
    fontFamily: Gilroy.Semibold,
    // The selector does not grow with the phone.
    fontSize: 13,
    color: COLOR_WHITE,
  },
});
