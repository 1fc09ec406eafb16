import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { BORDER_COLOR, COLOR_BLACK, COLOR_ERROR_TEXT, COLOR_TIME_SLOT, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Button } from '../buttons/Button';
import { useErrorLine } from '../inputs/useErrorLine';
import { KeyboardAwareScrollView } from '../KeyboardAwareScrollView';
import { CodeBoxes } from './CodeBoxes';
import { type CodeEntryProps, useCodeEntry, useResendCountdown } from './useCodeEntry';

export type OtpWithRetryProps = CodeEntryProps & {
  onResendOtpPress: () => void;
  timerLimitInSeconds?: number;
  /** Any change of its value restarts the countdown. */
  resetTimer?: number;
  isError?: boolean;
  errorText?: string;
  title?: string;
  subTitle?: string;
  icon?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  mainTextStyle?: StyleProp<TextStyle>;
  subTextStyle?: StyleProp<TextStyle>;
  otpViewStyle?: StyleProp<ViewStyle>;
  codeInputFieldStyle?: StyleProp<TextStyle>;
  codeInputHighlightStyle?: StyleProp<TextStyle>;
};

/** The body of a screen that asks for a code sent by SMS or e-mail. It submits a complete code by itself. */
export function OtpWithRetry(props: OtpWithRetryProps) {
  const { otpCode, pinCount = 6, isError = false, errorText, title = '', subTitle = '' } = props;
  const { icon = require('../../../assets/verify_email_header.png') } = props;
  const { boxes, change } = useCodeEntry(props);
  const error = useErrorLine(isError ? errorText : undefined);

  return (
    <KeyboardAwareScrollView
      extraHeight={normalize(100)}
      scrollsToField={false}
      bounces={false}
      contentContainerStyle={styles.content}
    >
      <Image source={icon} resizeMode="contain" style={[styles.icon, props.iconStyle]} />
      <AppText
        style={[styles.title, props.mainTextStyle]}
        accessibilityRole="header"
        testID="otpRetryMainTitleID"
      >
        {title}
      </AppText>
      <AppText style={[styles.subTitle, props.subTextStyle]} testID="otpRetryTitleID">
        {subTitle}
      </AppText>
      <CodeBoxes
        ref={boxes}
        code={otpCode ?? ''}
        count={pinCount}
        onChange={change}
        autoFocus={props.autoFocusOnLoad ?? true}
        spoken={{ ...error.field, accessibilityLabel: subTitle || title }}
        style={[styles.boxes, props.otpViewStyle]}
        boxStyle={props.codeInputFieldStyle}
        focusedBoxStyle={props.codeInputHighlightStyle}
      />
      {isError && (
        <AppText {...error.line} style={styles.error}>
          {errorText}
        </AppText>
      )}
      <Resend {...props} />
    </KeyboardAwareScrollView>
  );
}

function Resend({ onResendOtpPress, timerLimitInSeconds = 30, resetTimer = 0 }: OtpWithRetryProps) {
  const { canResend, secondsLeft } = useResendCountdown(timerLimitInSeconds, resetTimer);
  const color = canResend ? VIOLET_COLOR : BORDER_COLOR;
  return (
    <View style={styles.foot}>
      <AppText style={styles.notReceived} testID="otpRetrySubTextID">
        {strings('forgot_password_not_received_otp_text')}
      </AppText>
      <Button
        text={strings('forgot_password_resend_otp_text')}
        isShadow={false}
        style={[styles.resend, { borderColor: color }]}
        textStyle={[styles.resendText, { color }]}
        onPress={() => canResend && onResendOtpPress()}
        testID="otpRetryResendButtonId"
      />
      {!canResend && (
        <>
          <AppText style={styles.waiting} testID="otpRetryTimertID">
            {strings('forgot_password_resend_button_timer_text')}
          </AppText>
          <AppText style={styles.seconds} testID="otpRetryTimerTextID">
            {formate(strings('forgot_password_resend_otp_time_text'), secondsLeft)}
          </AppText>
        </>
      )}
    </View>
  );
}

const line: TextStyle = { color: COLOR_BLACK, textAlign: 'center' };

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  icon: { alignSelf: 'center', width: '100%', height: normalize(120) },
  title: { ...line, marginTop: normalize(24), fontFamily: Gilroy.Medium, fontSize: normalize(25) },
  subTitle: { ...line, fontFamily: Gilroy.Regular, fontSize: 15, lineHeight: normalize(22) },
  boxes: { marginTop: 8 },
  error: { fontFamily: Gilroy.Semibold, color: COLOR_ERROR_TEXT, textAlign: 'center' },
  foot: { flex: 1, justifyContent: 'flex-end' },
  notReceived: { ...line, fontFamily: Gilroy.Semibold, fontSize: normalize(16) },
  resend: { width: '80%', borderWidth: 2, backgroundColor: COLOR_TIME_SLOT },
  resendText: { fontFamily: Gilroy.Bold },
  waiting: { ...line, fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  seconds: { ...line, fontFamily: Gilroy.Regular, fontSize: normalize(16) },
});
