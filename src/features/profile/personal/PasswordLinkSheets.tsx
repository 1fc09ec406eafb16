import { type RefObject, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { askToChangePassword } from '@/features/signIn/state/passwordChange';
import { strings } from '@/i18n/locale';
import { dispatchAction } from '@/services/state/handle';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { SheetButton, SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { pageStyles } from '../shared/pageStyles';

const { EmailLogo } = images.svgImages;

type Props = { ref: RefObject<SheetHandle | null>; user?: string };

/** Has a link sent with which the password is changed. Whoever gets it is signed out. */
export function PasswordLinkSheets({ ref: question, user = '' }: Props) {
  const sent = useRef<SheetHandle>(null);
  const failure = useRef<SheetHandle>(null);

  const link = useRequest(askToChangePassword, {
    onAnswer: () => sent.current?.open(),
    onError: () => failure.current?.open(),
  });
  const confirm = () => {
    question.current?.close();
    link.send(user);
  };

  return (
    <>
      <BottomSheet ref={question} name={strings('personal_setting_chnage_password')}>
        <SheetTitle style={styles.title}>{strings('personal_setting_chnage_password')}</SheetTitle>
        <SheetText>{strings('change_password_info_alert_message')}</SheetText>
        <SheetButton
          text={strings('change_password_confirm')}
          onPress={confirm}
          style={styles.confirm}
          testID="passwordLinkConfirm"
        />
        <SheetLink
          text={strings('change_password_cancel')}
          onPress={() => question.current?.close()}
          style={styles.last}
        />
      </BottomSheet>
      <BottomSheet
        ref={sent}
        name={strings('change_password_email_sent')}
        onClose={() => dispatchAction(actionSignOutRequest())}
      >
        <EmailLogo style={[pageStyles.centred, pageStyles.apart]} />
        <SheetTitle style={styles.title}>{strings('change_password_email_sent')}</SheetTitle>
        <SheetText>{strings('change_password_logout_message')}</SheetText>
        <SheetLink
          text={strings('change_password_dismiss')}
          onPress={() => sent.current?.close()}
          style={styles.last}
          testID="passwordLinkDismiss"
        />
      </BottomSheet>
      <ErrorBottomSheet ref={failure} messageTestId="AddCardErrorMsgID" />
      <Loader loading={link.isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: normalize(24), marginBottom: normalize(15) },
  confirm: { marginBottom: 0 },
  last: { marginTop: normalize(12), marginBottom: normalize(30) },
});
