import type { RefObject } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppTouchable } from '@/ui/AppTouchable';
import { LeftToRight } from '@/ui/LeftToRight';
import { Label, RangeSlider, type RangeSliderHandle, usualParts } from '@/ui/RangeSlider';
import { shadow } from '@/ui/shadow';

const STEP_BUTTONS = {
  less: { Picture: images.svgImages.minus, name: 'spoken_less', testID: 'AssetExchangeMinusButtonID' },
  more: { Picture: images.svgImages.plus, name: 'spoken_more', testID: 'AssetExchangePlusButtonID' },
} as const;

type Props = {
  slider: RefObject<RangeSliderHandle | null>;
  step: number;
  maximum: number;
  label: string;
  onChange: (amount: number) => void;
};

/** The amount to give: a slider between a minus and a plus. */
export function AmountRow({ slider, step, maximum, label, onChange }: Props) {
  const isEnabled = maximum >= step;

  const stepButton = (kind: keyof typeof STEP_BUTTONS) => {
    const { Picture, name, testID } = STEP_BUTTONS[kind];
    return (
      <AppTouchable
        accessibilityLabel={strings(name)}
        hitSlop={10}
        onPress={() => slider.current?.step(kind === 'more')}
        style={styles.stepButton}
        testID={testID}
      >
        <Picture width={normalize(12)} height={normalize(12)} />
      </AppTouchable>
    );
  };

  return (
    <LeftToRight style={styles.row}>
      {stepButton('less')}
      <RangeSlider
        ref={slider}
        min={isEnabled ? step : 0}
        max={isEnabled ? maximum : 1}
        step={step}
        isEnabled={isEnabled}
        disableRange
        floatingLabel
        accessibilityLabel={strings('asset_exchange_buttons_label')}
        aria-valuetext={label}
        onValueChanged={amount => onChange(amount)}
        {...usualParts}
        renderLabel={() => <Label text={label} />}
        style={styles.slider}
        testID="rangeSliderID"
      />
      {stepButton('more')}
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  // The label floats below the row.
  row: { flexDirection: 'row', gap: normalize(8), marginTop: normalize(22), marginBottom: normalize(44) },
  slider: { flex: 1 },
  stepButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: normalize(24),
    height: normalize(24),
    borderRadius: normalize(12),
    backgroundColor: COLOR_WHITE,
    ...shadow(COLOR_BLACK, { opacity: 0.25, blur: 4, down: 1 }),
  },
});
