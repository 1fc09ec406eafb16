import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, DARK_BLUE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { TryTazuSheetView } from './TryTazuSheetView';

const { TryTazuClock } = images.svgImages;

type Props = { plan: PlanCombination; isSelected: boolean; onConfirm: () => void };

/** The button for a week of trial, and the sheet in which it is confirmed. */
export function WeeklyTrial({ plan, isSelected, onConfirm }: Props) {
  const sheet = useRef<SheetHandle>(null);

  const confirm = () => {
    onConfirm();
    sheet.current?.close();
  };

  return (
    <>
      <AppTouchable
        {...setTestIdParams('tryTazuButtonId')}
        disabled={isSelected}
        onPress={() => sheet.current?.open()}
        style={[styles.button, isSelected && styles.selected]}
      >
        <TryTazuClock width={24} height={24} color={COLOR_WHITE} />
        <AppText style={styles.text}>
          {strings(isSelected ? 'try_tazu_button_text_selected' : 'try_tazu_button_text')}
        </AppText>
      </AppTouchable>
      <RatioBottomSheet
        ref={sheet}
        name={strings('try_tazu_sheet_title')}
        sheetHeight={normalize(isAppLangKurdish() ? 500 : 430)}
        sheetContainerStyle={styles.sheet}
        sheetDraggableIcon={styles.clear}
        RenderComponent={() => (
          <TryTazuSheetView
            title={strings('try_tazu_sheet_title')}
            message={formate(strings('try_tazu_sheet_message'), plan.price)}
            weeklyTrialPlan={plan}
            confirmButtonText={strings('try_tazu_sheet_button_text')}
            confirmButtonTextId="tryTazuSheetConfirmationBtn1"
            onConfirmPress={confirm}
          />
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: normalize(48),
    paddingHorizontal: 12,
    borderRadius: normalize(24),
    borderWidth: 1.5,
    borderColor: COLOR_WHITE,
  },
  selected: { borderColor: DARK_BLUE, backgroundColor: DARK_BLUE },
  text: { flexShrink: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_WHITE },
  sheet: {
    width: '100%',
    paddingHorizontal: normalize(13),
    borderWidth: 0,
    borderRadius: normalize(20),
    backgroundColor: 'transparent',
  },
  clear: { backgroundColor: 'transparent' },
});
