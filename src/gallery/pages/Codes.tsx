import { useState } from 'react';
import { View } from 'react-native';
import { strings } from '@/i18n/locale';
import { OtpWithRetry } from '@/ui/codeEntry/OtpWithRetry';
import { report } from '../events';

/** 123456 is the right code. */
export const Codes = () => {
  const [code, setCode] = useState<string | null>(null);
  const [isWrong, setIsWrong] = useState(false);
  const [resends, setResends] = useState(0);
  const verify = (entered: string) => {
    report('verify', entered);
    setIsWrong(entered !== '123456');
    if (entered !== '123456') setCode(null);
  };
  return (
    <View style={{ flex: 1, padding: 20 }}>
      <OtpWithRetry
        title={strings('forgot_password_title')}
        subTitle={strings('forgot_password_description_text')}
        otpCode={code}
        onOtpCodeChanged={setCode}
        onVerifyOtpPress={verify}
        onResendOtpPress={() => {
          report('resend');
          setResends(resends + 1);
        }}
        resetTimer={resends}
        timerLimitInSeconds={3}
        isError={isWrong}
        errorText={strings('account_creation_otp_validator_error_msg')}
      />
    </View>
  );
};
