import { type Ref, use, useEffect, useRef } from 'react';
import {
  Keyboard,
  Platform,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
} from 'react-native';
import { isRTL } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { removeEmojis } from '@/services/format/texts';
import { COLOR_BOTTOM_INPUT_TEXT, COLOR_FONT_GREY } from '@/theme/colors';
import { fontMaker } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { IsInDialog } from '../dialogs/Dialog';
import { readable } from '../textFace';
import { useJoinedRef } from '../useJoinedRef';

export type TextInputFieldProps = TextInputProps & {
  /** Reaches the platform's input: `focus()`, `blur()`. */
  ref?: Ref<TextInputInstance>;
  /** Laid over the field's own style. `style` replaces that style altogether. */
  textStyle?: StyleProp<TextStyle>;
  onFocusHandler?: () => void;
  /** False lets emojis through. */
  isDisableEmojis?: boolean;
  testId?: string;
};

/** Milliseconds. Android opens no keyboard before the window has the focus, which a dialog's gets a little late. */
const FOCUS_AFTER = 300;

const useLateFocus = (isLate: boolean) => {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => {
    if (!isLate) return;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, [isLate]);
  return (handle: TextInputInstance | null) => void (field.current = handle);
};

/** Every typed field of the app. It reports its text without emojis. */
export function TextInputField({
  ref,
  autoFocus = false,
  textStyle,
  onChangeText,
  onFocusHandler,
  isDisableEmojis = true,
  testId,
  style,
  ...rest
}: TextInputFieldProps) {
  const isLate = use(IsInDialog) && autoFocus && Platform.OS === 'android';
  const field = useJoinedRef(useLateFocus(isLate), ref);
  return (
    <TextInput
      ref={field}
      autoFocus={autoFocus && !isLate}
      {...setTestIdParams(testId)}
      autoCorrect={false}
      allowFontScaling={false}
      placeholderTextColor={COLOR_FONT_GREY}
      onFocus={onFocusHandler}
      // On an iPhone a locked field would swallow the tap, and leaving the field before it may be what unlocks it.
      onPress={rest.editable === false ? Keyboard.dismiss : undefined}
      {...rest}
      style={[style ?? readable([styles.field, textStyle]), noFocusRing]}
      onChangeText={text => onChangeText?.(isDisableEmojis ? removeEmojis(text) : text)}
    />
  );
}

/** A text field aligns to the physical side, unlike a text. */
export const fieldDirection: TextStyle = isRTL()
  ? { textAlign: 'right', writingDirection: 'rtl' }
  : { textAlign: 'left', writingDirection: 'ltr' };

/** Browsers frame the focused field; the cursor says enough. */
export const noFocusRing = Platform.select({ web: { outlineStyle: 'none' } as unknown as TextStyle });

const styles = StyleSheet.create({
  field: {
    ...(fontMaker() as TextStyle),
    ...fieldDirection,
    height: normalize(45),
    paddingVertical: 0,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_BOTTOM_INPUT_TEXT,
    fontSize: normalize(16),
  },
});
