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
import {
  BORDER_COLOR,
  COLOR_BLACK,
  COLOR_ERROR_TEXT,
  COLOR_TIME_SLOT,
  COLOR_WHITE,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { Button } from '../buttons/Button';
import { FilledBorderButton } from '../buttons/FilledBorderButton';
import { ErrorBanner } from '../ErrorBanner';
import { useErrorLine } from '../inputs/useErrorLine';
import { KeyboardAwareScrollView } from '../KeyboardAwareScrollView';
import { CodeBoxes } from './CodeBoxes';
import { type CodeEntryProps, useCodeEntry, useResendCountdown } from './useCodeEntry';

type OtpWithRetryProps = CodeEntryProps & {
  onResendOtpPress: () => void;
  timerLimitInSeconds?: number;
  /** Any change of its value restarts the countdown. */
  resetTimer?: number;
  /** For the violet cards: white texts, the error in a box, and a resend button that keeps its look. */
  isOnViolet?: boolean;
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
  const ink = props.isOnViolet && styles.white;

  return (
    <KeyboardAwareScrollView
      extraHeight={normalize(100)}
      bounces={false}
      contentContainerStyle={styles.content}
    >
      <Image source={icon} resizeMode="contain" style={[styles.icon, props.iconStyle]} />
      <AppText
        style={[styles.title, ink, props.mainTextStyle]}
        accessibilityRole="header"
        testID="otpRetryMainTitleID"
      >
        {title}
      </AppText>
      <AppText style={[styles.subTitle, ink, props.subTextStyle]} testID="otpRetryTitleID">
        {subTitle}
      </AppText>
      <CodeBoxes
        ref={boxes}
        code={otpCode ?? ''}
        count={pinCount}
        onChange={change}
        spoken={{ ...error.field, accessibilityLabel: subTitle || title }}
        style={[styles.boxes, props.otpViewStyle]}
        boxStyle={props.codeInputFieldStyle}
        focusedBoxStyle={props.codeInputHighlightStyle}
      />
      {isError && props.isOnViolet && (
        <ErrorBanner id={error.line.id} text={errorText ?? ''} style={styles.errorBox} />
      )}
      {isError && !props.isOnViolet && (
        <AppText {...error.line} style={styles.error}>
          {errorText}
        </AppText>
      )}
      <Resend {...props} />
    </KeyboardAwareScrollView>
  );
}

function Resend({
  onResendOtpPress,
  timerLimitInSeconds = 30,
  resetTimer = 0,
  isOnViolet,
}: OtpWithRetryProps) {
  const { canResend, secondsLeft } = useResendCountdown(timerLimitInSeconds, resetTimer);
  const color = canResend ? VIOLET_COLOR : BORDER_COLOR;
  const ink = isOnViolet && styles.white;
  const text = strings('forgot_password_resend_otp_text');
  const resend = () => canResend && onResendOtpPress();
  return (
    <View style={styles.foot}>
      <AppText style={[styles.notReceived, ink]} testID="otpRetrySubTextID">
        {strings('forgot_password_not_received_otp_text')}
      </AppText>
      {isOnViolet ? (
        <FilledBorderButton
          title={text}
          style={styles.outline}
          onTap={resend}
          testId="otpRetryResendButtonId"
        />
      ) : (
        <Button
          text={text}
          isShadow={false}
          style={[styles.resend, { borderColor: color }]}
          textStyle={[styles.resendText, { color }]}
          onPress={resend}
          testID="otpRetryResendButtonId"
        />
      )}
      {!canResend && (
        <>
          <AppText style={[styles.waiting, ink]} testID="otpRetryTimertID">
            {strings('forgot_password_resend_button_timer_text')}
          </AppText>
          <AppText style={[styles.seconds, ink]} testID="otpRetryTimerTextID">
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
  errorBox: { marginVertical: normalize(12), marginHorizontal: 4 },
  white: { color: COLOR_WHITE },
  outline: { width: '100%', marginTop: normalize(12), marginBottom: normalize(12) },
  foot: { flex: 1, justifyContent: 'flex-end' },
  notReceived: { ...line, fontFamily: Gilroy.Semibold, fontSize: normalize(16) },
  resend: { width: '80%', borderWidth: 2, backgroundColor: COLOR_TIME_SLOT },
  resendText: { fontFamily: Gilroy.Bold },
  waiting: { ...line, marginTop: normalize(6), fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  seconds: { ...line, fontFamily: Gilroy.Regular, fontSize: normalize(16) },
});
