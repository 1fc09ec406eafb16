import type { Ref } from 'react';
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
import { readable } from '../textFace';

export type TextInputFieldProps = TextInputProps & {
  /** Reaches the platform's input: `focus()`, `blur()`. */
  ref?: Ref<TextInputInstance>;
  /** Laid over the field's own style. `style` replaces that style altogether. */
  textStyle?: StyleProp<TextStyle>;
  onFocusHandler?: () => void;
  /** "Backspace" in the empty field. */
  onEmptyBackspace?: () => void;
  /** False lets emojis through. */
  isDisableEmojis?: boolean;
  testId?: string;
};

/** Every typed field of the app. It reports its text without emojis. */
export function TextInputField({
  textStyle,
  onChangeText,
  onFocusHandler,
  onEmptyBackspace,
  isDisableEmojis = true,
  testId,
  style,
  ...rest
}: TextInputFieldProps) {
  return (
    <TextInput
      {...setTestIdParams(testId)}
      autoCorrect={false}
      allowFontScaling={false}
      placeholderTextColor={COLOR_FONT_GREY}
      // Where its alignment is named, a text longer than its field would end at a blank or a hyphen, as if that were all.
      lineBreakModeIOS={rest.multiline ? undefined : 'tail'}
      onFocus={onFocusHandler}
      onKeyPress={
        onEmptyBackspace &&
        (event => {
          if (event.nativeEvent.key !== 'Backspace' || rest.value) return;
          // A phone has spent the key, a browser would go on to delete in the field that gets the cursor.
          event.preventDefault();
          onEmptyBackspace();
        })
      }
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
