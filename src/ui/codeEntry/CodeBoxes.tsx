import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import { BORDER_COLOR, COLOR_BLACK, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { digitsOf } from '../inputs/cleaning';
import { noFocusRing } from '../inputs/TextInputField';
import { LeftToRight } from '../LeftToRight';

export type CodeBoxesHandle = { focusField: (index: number) => void };

type Props = {
  ref?: Ref<CodeBoxesHandle>;
  code: string;
  count: number;
  onChange: (code: string) => void;
  /** What a screen reader says of the field. */
  spoken?: TextInputProps;
  style?: StyleProp<ViewStyle>;
  boxStyle?: StyleProp<TextStyle>;
  focusedBoxStyle?: StyleProp<TextStyle>;
};

/**
 * A row of boxes for the digits of a code. One unseen text field lies over them,
 * so that pasting, the phone's code suggestion and screen readers work as in any field.
 */
export function CodeBoxes({ ref, code, count, onChange, spoken, style, boxStyle, focusedBoxStyle }: Props) {
  const field = useRef<TextInputInstance>(null);
  const [isFocused, setIsFocused] = useState(false);
  const [cursor, setCursor] = useState<number>();
  const isCursorAstray = cursor !== undefined && cursor < code.length;
  // Typing goes on after the last digit, whichever box was asked for.
  useImperativeHandle(ref, () => ({ focusField: () => field.current?.focus() }), []);

  return (
    <LeftToRight ref={hideSensitiveViewInUXCam} style={[styles.row, style]}>
      {Array.from({ length: count }, (_, index) => {
        const isNext = isFocused && index === Math.min(code.length, count - 1);
        const { color, fontFamily, fontSize, ...box } = StyleSheet.flatten<StyleProp<TextStyle>>([
          styles.box,
          boxStyle,
          isNext && focusedBoxStyle,
        ])!;
        return (
          <View key={index} aria-hidden style={box as ViewStyle}>
            <AppText style={{ color, fontFamily, fontSize }}>{code[index]}</AppText>
            {isNext && !code[index] && <Caret />}
          </View>
        );
      })}
      <TextInput
        {...spoken}
        ref={field}
        testID="otpRetryCodeID"
        value={code}
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        autoCorrect={false}
        allowFontScaling={false}
        caretHidden
        // A touch can put the unseen cursor before the digits.
        selection={isCursorAstray ? { start: code.length, end: code.length } : undefined}
        onSelectionChange={({ nativeEvent: { selection } }) =>
          setCursor(selection.start === selection.end ? selection.start : undefined)
        }
        style={[styles.field, noFocusRing]}
        onChangeText={text => {
          setCursor(undefined);
          const digits = digitsOf(text);
          // A suggested or pasted code comes behind the digits that were begun by hand.
          const start = digits.length < code.length + count ? 0 : code.length;
          onChange(digits.slice(start, start + count));
        }}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
      />
    </LeftToRight>
  );
}

/** It blinks, and does not fade: a code can be minutes on its way, and each shade is a drawing. */
function Caret() {
  const [isLit, setIsLit] = useState(true);
  useEffect(() => {
    const timer = setInterval(() => setIsLit(wasLit => !wasLit), 600);
    return () => clearInterval(timer);
  }, []);
  return <View style={[styles.caret, { opacity: Number(isLit) }]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%', height: normalize(50) },
  box: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 4,
    borderWidth: 2,
    borderColor: BORDER_COLOR,
    borderRadius: 5,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    backgroundColor: COLOR_WHITE,
  },
  caret: { position: 'absolute', width: 2, height: normalize(20), backgroundColor: COLOR_BLACK },
  field: {
    ...StyleSheet.absoluteFill,
    padding: 0,
    fontSize: 1,
    textAlign: 'left',
    color: 'transparent',
  },
});
