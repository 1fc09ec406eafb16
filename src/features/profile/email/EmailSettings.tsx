import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { images } from '@/theme/images';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';
import { askForEmailCode, askForSmsCode } from '../state/changeEmail';
import { changeEmailEverywhere } from './changeEverywhere';
import { CodeStep } from './CodeStep';
import { NewEmailStep } from './NewEmailStep';

const { emailChangeSuccess: SuccessPicture } = images.svgImages;

type Step =
  | { is: 'address' | 'done' }
  | { is: 'sms'; newEmail: string }
  | { is: 'email'; newEmail: string; smsCode: string };

const EmailChangedStep = () => (
  <View style={[pageStyles.content, styles.done]}>
    <SuccessPicture />
    <AppText role="alert" style={[pageStyles.heading, pageStyles.centred, pageStyles.apart]}>
      {strings('email_settings_success')}
    </AppText>
  </View>
);

/** The change of the account's e-mail address, against one code by SMS and one to the new address. */
export function EmailSettings({ navigation }: ScreenProps<'EMAIL_SETTINGS'>) {
  const [{ emailId: oldEmail = '', phoneNo: msisdn = '', user: userId }] = useState(
    () => getState().profileReducer.profile ?? {},
  );
  const [step, setStep] = useState<Step>({ is: 'address' });

  useNoBackKey();

  const getOtpOnUserPhone = () => askForSmsCode(msisdn);
  const getOtpOnUserEmail = (newEmail: string, smsCode: string) =>
    askForEmailCode([msisdn, newEmail, smsCode, 'ChangeEmail', userId]);

  const firstCode = useRequest((_newEmail: string) => getOtpOnUserPhone(), {
    onAnswer: (_sent, newEmail) => setStep({ is: 'sms', newEmail }),
    onError: alertFailure,
  });

  const onBackPress = () => {
    if (step.is === 'address' || step.is === 'done') return navigation.goBack();
    setStep({ is: 'address' });
  };

  return (
    <SettingsPage title="email_settings_header" helpVisible onBackPress={onBackPress}>
      {step.is === 'address' && <NewEmailStep oldEmail={oldEmail} onSubmit={firstCode.send} />}
      {step.is === 'sms' && (
        <CodeStep
          by="sms"
          verify={smsCode => getOtpOnUserEmail(step.newEmail, smsCode)}
          resend={getOtpOnUserPhone}
          onAccepted={smsCode => setStep({ ...step, is: 'email', smsCode })}
        />
      )}
      {step.is === 'email' && (
        <CodeStep
          by="email"
          verify={emailOtp =>
            changeEmailEverywhere({ emailOtp, msisdn, newEmail: step.newEmail, oldEmail, userId })
          }
          resend={() => getOtpOnUserEmail(step.newEmail, step.smsCode)}
          onAccepted={() => setStep({ is: 'done' })}
        />
      )}
      {step.is === 'done' && <EmailChangedStep />}
      <Loader loading={firstCode.isBusy} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({ done: { alignItems: 'center', justifyContent: 'center' } });
