import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { askIsEmailTaken } from '@/features/newLine/state/account';
import { strings } from '@/i18n/locale';
import { EMAIL_NOT_ALLOWED, EMAIL_NOT_DELIVERABLE } from '@/services/constants/resultCodes';
import { formate } from '@/services/format/formate';
import { getDomainNameFromEmail } from '@/services/format/texts';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useRequest } from '@/ui/hooks/useRequest';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { Loader } from '@/ui/loaders/Loader';
import { Field } from '../shared/Field';
import { pageStyles } from '../shared/pageStyles';
import * as rules from './emailForm';

const refusalText = (reason: string | undefined, address: string) => {
  if (reason === EMAIL_NOT_DELIVERABLE) return strings('email_domain_error_on_change_email');
  if (reason !== EMAIL_NOT_ALLOWED) return undefined;
  return formate(strings('email_not_verified_error_message'), getDomainNameFromEmail(address));
};

type Props = { oldEmail: string; onSubmit: (address: string) => void };

/** The new address, typed twice. It is handed on when the server has nothing against it. */
export function NewEmailStep({ oldEmail, onSubmit }: Props) {
  const [form, setForm] = useState(rules.emptyForm);
  const [refusal, setRefusal] = useState<string>();

  const check = useRequest(askIsEmailTaken, {
    onAnswer: (isTaken, address) => (isTaken ? setForm(rules.markInUse) : onSubmit(address)),
    onError: (error, address) => {
      const text = refusalText(error?.data?.error, address);
      setRefusal(text);
      if (!text) alertFailure();
    },
  });

  const typing = (type: typeof rules.typeAddress) => (text: string) => {
    setRefusal(undefined);
    setForm(before => type(before, text));
  };
  const submit = () => {
    setRefusal(undefined);
    check.send(form.address);
  };
  const input = { keyboardType: 'email-address', autoCapitalize: 'none', textStyle: styles.address } as const;

  return (
    <KeyboardAwareScrollView bounces={false} contentContainerStyle={pageStyles.content}>
      <AppText role="heading" style={pageStyles.heading}>
        {strings('email_settings_change_email')}
      </AppText>
      <AppText style={[pageStyles.label, pageStyles.apart]}>
        {strings('email_settings_current_email')}
      </AppText>
      <AppText style={pageStyles.text}>{oldEmail}</AppText>
      <Field
        {...input}
        label="email_settings_enter_new_mail"
        value={form.address}
        error={form.addressError && strings(form.addressError)}
        onChangeText={typing(rules.typeAddress)}
        onBlur={() => setForm(before => rules.leaveAddress(before, oldEmail))}
        testId="newEmail"
      />
      <Field
        {...input}
        label="email_settings_confirm_mail"
        value={form.confirmation}
        editable={rules.isConfirmationOpen(form)}
        error={form.isMismatch ? strings('email_settings_errorText_no_match') : refusal}
        onChangeText={typing(rules.typeConfirmation)}
        onBlur={() => setForm(rules.leaveConfirmation)}
        testId="confirmEmail"
      />
      <View style={styles.room} />
      {/* A press on the inactive button leaves the field, which is then checked. */}
      <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={pageStyles.apart}>
        <Button
          text={strings('personal_settings_submit')}
          isActive={form.canSubmit}
          onPress={submit}
          testID="emailSubmit"
        />
      </Pressable>
      <Loader loading={check.isBusy} />
    </KeyboardAwareScrollView>
  );
}

const styles = StyleSheet.create({ address: { writingDirection: 'ltr' }, room: { flex: 1 } });
