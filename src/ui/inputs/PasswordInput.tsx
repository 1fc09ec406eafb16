import { type Ref, useState } from 'react';
import {
  Platform,
  type ReturnKeyTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextStyle,
  View,
} from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import { BORDER_COLOR, COLOR_BLACK, COLOR_WHITE, INVALID_INPUT, TEXT_INPUT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { EyeIcon, EyeOffIcon } from '../icons';
import { useJoinedRef } from '../useJoinedRef';
import { cleanPassword } from './cleaning';
import { TextInputField, type TextInputFieldProps } from './TextInputField';
import { useErrorLine } from './useErrorLine';

type Props = {
  ref?: Ref<TextInputInstance>;
  titleText?: string;
  inputTitleStyle?: StyleProp<TextStyle>;
  inputStyle?: StyleProp<TextStyle>;
  value?: string;
  placeholder?: string;
  onChangeText: (password: string) => void;
  onBlurHandler?: () => void;
  onFocus?: () => void;
  onSubmitEditing?: () => void;
  returnType?: ReturnKeyTypeOptions;
  editable?: boolean;
  /** A browser would fill in the former one. */
  isNew?: boolean;
  /** The line under the box; hidden while empty. */
  errorText?: string;
  errorStyle?: StyleProp<TextStyle>;
  testID?: string;
  testIDLabel?: string;
  testIDError?: string;
  testIDIcon?: string;
};

const DOTS = '•'.repeat(8);

/** Phones fill in nothing unasked, and would offer to make up a password that has to be typed again. */
const forNew = Platform.select({ web: 'new-password' } as const);

/**
 * A titled password box with an eye that shows what was typed. Whoever holds the phone may use a stored password, but not
 * read it: one that was filled in never gets into the field, where undoing would bring it back. Dots stand for it until
 * something is typed in its place. Session recordings leave the box out.
 */
export function PasswordInput({
  ref,
  titleText = '',
  inputTitleStyle,
  inputStyle,
  value = '',
  onChangeText,
  onBlurHandler,
  returnType = 'done',
  isNew,
  errorText = '',
  errorStyle,
  testID,
  testIDLabel,
  testIDError,
  testIDIcon = 'showPasswordBtnId',
  ...rest
}: Props) {
  const [isEyeOpen, setIsEyeOpen] = useState(false);
  const [typed, setTyped] = useState<string>();
  const isFilledIn = Boolean(value) && value !== typed;
  const isTextShown = isEyeOpen && !isFilledIn;
  const field = useJoinedRef<TextInputInstance>(hideSensitiveViewInUXCam, ref);
  const error = useErrorLine(errorText);
  const Eye = isTextShown ? EyeOffIcon : EyeIcon;

  const change = (text: string) => {
    const password = cleanPassword(text);
    setTyped(password);
    onChangeText(password);
  };
  const dots: TextInputFieldProps | false = isFilledIn && {
    placeholder: DOTS,
    placeholderTextColor: TEXT_INPUT,
    onEmptyBackspace: () => change(''),
  };

  return (
    <View>
      <AppText style={inputTitleStyle} testID={testIDLabel}>
        {titleText}
      </AppText>
      <View style={styles.box}>
        <TextInputField
          {...rest}
          ref={field}
          {...error.field}
          {...dots}
          testId={testID}
          accessibilityLabel={titleText}
          value={isFilledIn ? '' : value}
          textStyle={[styles.field, inputStyle]}
          scrollEnabled={false}
          contextMenuHidden
          keyboardType="ascii-capable"
          autoCapitalize="none"
          autoComplete={isNew ? forNew : undefined}
          secureTextEntry={!isTextShown}
          returnKeyType={returnType}
          onBlur={onBlurHandler}
          onChangeText={change}
        />
        {!isFilledIn && (
          <AppTouchable
            {...setTestIdParams(testIDIcon || 'showPasswordButton')}
            accessibilityRole="switch"
            accessibilityLabel={strings('spoken_show_password')}
            aria-checked={isTextShown}
            activeOpacity={0.8}
            hitSlop={10}
            onPress={() => setIsEyeOpen(!isEyeOpen)}
          >
            <Eye size={21} color={COLOR_BLACK} />
          </AppTouchable>
        )}
      </View>
      {!!errorText && (
        <AppText {...error.line} style={[styles.error, errorStyle]} testID={testIDError}>
          {errorText}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: normalize(45),
    paddingHorizontal: normalize(14),
    borderWidth: 2,
    borderColor: BORDER_COLOR,
    borderRadius: 5,
    backgroundColor: COLOR_WHITE,
  },
  field: {
    flex: 1,
    height: '100%',
    borderBottomWidth: 0,
    fontFamily: Gilroy.Regular,
    fontSize: 16,
    color: TEXT_INPUT,
    // An Arabic iPhone would show "Tazu2024!" as "!Tazu2024".
    writingDirection: 'ltr',
  },
  error: { fontFamily: Gilroy.Semibold, fontSize: normalize(11), color: INVALID_INPUT, textAlign: 'left' },
});
