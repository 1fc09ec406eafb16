import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Outcome } from '@/services/state/outcome';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { OtpWithRetry } from '@/ui/codeEntry/OtpWithRetry';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { pageStyles } from '../shared/pageStyles';
import { isCodeRefused } from '../state/changeEmail';

const LOOKS = {
  sms: { icon: images.Frame, title: 'email_settings_sms_title', subTitle: 'email_settings_sms_subtitle' },
  email: { icon: undefined, title: 'email_settings_email_title', subTitle: 'email_settings_email_subtitle' },
} as const;

type Props = {
  by: keyof typeof LOOKS;
  verify: (code: string) => Promise<Outcome<unknown>>;
  resend: () => Promise<Outcome<unknown>>;
  onAccepted: (code: string) => void;
};

/** Takes the code that came by SMS or by e-mail. */
export function CodeStep({ by, verify, resend, onAccepted }: Props) {
  const { icon, title, subTitle } = LOOKS[by];
  const [code, setCode] = useState<string>();
  const [isError, setIsError] = useState(false);
  const [resends, setResends] = useState(0);

  const check = useRequest(verify, {
    onAnswer: (_answer, sent) => onAccepted(sent),
    onError: error => {
      setCode(undefined);
      if (isCodeRefused(error)) setIsError(true);
      else alertFailure();
    },
  });
  const again = useRequest<void, unknown, unknown>(resend, { onError: alertFailure });

  const onVerifyOtpPress = (entered: string) => {
    setIsError(false);
    check.send(entered);
  };
  const onResendOtpPress = () => {
    setIsError(false);
    setResends(resends + 1);
    again.send();
  };

  return (
    <View style={[pageStyles.content, styles.step]}>
      <OtpWithRetry
        otpCode={code}
        onOtpCodeChanged={setCode}
        onVerifyOtpPress={onVerifyOtpPress}
        onResendOtpPress={onResendOtpPress}
        resetTimer={resends}
        isError={isError}
        errorText={strings('email_settings_code_error')}
        icon={icon}
        title={strings(title)}
        subTitle={strings(subTitle)}
        otpViewStyle={styles.boxes}
      />
      <Loader loading={check.isBusy || again.isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flex: 1 },
  boxes: { marginTop: normalize(20), marginBottom: normalize(8) },
});
