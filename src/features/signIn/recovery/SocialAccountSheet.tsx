import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION } from '@/services/constants/app';
import { isIos } from '@/services/device/platform';
import { COLOR_BLACK, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { floatingLook } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle, type SheetProps } from '@/ui/sheets/Sheet';
import { usePressGuard } from '@/ui/usePressGuard';
import type { SocialProvider } from '../state/social';

const { FacebookIcon, GoogleIcon, AppleIcon } = images.svgImages.social;

const looks: Record<SocialProvider, { Icon: Drawing; message: TextKey; button: TextKey }> = {
  facebook: {
    Icon: FacebookIcon,
    message: 'social_forgot_password_warning_message_facebook',
    button: 'social_forgot_password_positive_button_text_facebook',
  },
  google: {
    Icon: GoogleIcon,
    message: 'social_forgot_password_warning_message_google',
    button: 'social_forgot_password_positive_button_text_google',
  },
  apple: {
    Icon: AppleIcon,
    message: 'social_forgot_password_warning_message_apple',
    button: 'social_forgot_password_positive_button_text_apple',
  },
};

type Props = {
  ref?: Ref<SheetHandle>;
  /** As the server names it. */
  loginProvider?: string;
  onConfirmButtonPress: () => void;
  onCancelButtonPress: () => void;
  onClose?: SheetProps['onClose'];
};

/** The account was made through a provider: a password would end the sign-in through it. */
export function SocialAccountSheet({ ref, loginProvider = 'google', ...on }: Props) {
  const look = Object.hasOwn(looks, loginProvider) ? looks[loginProvider as SocialProvider] : undefined;
  const Icon = look?.Icon ?? GoogleIcon;
  const message = look ? strings(look.message) : '';
  const setNewPassword = usePressGuard(on.onCancelButtonPress);
  return (
    <Sheet
      ref={ref}
      name={message}
      height={normalize(isIos ? 445 : 395)}
      openDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      closeDuration={MODAL_OPEN_AND_CLOSE_ANIMATION_DURATION}
      closeOnDragDown
      customStyles={floatingLook}
      onClose={on.onClose}
    >
      <Icon width={normalize(58)} height={normalize(58)} style={styles.icon} />
      <AppText style={styles.message}>{message}</AppText>
      <Button
        text={look ? strings(look.button) : ''}
        style={styles.button}
        onPress={on.onConfirmButtonPress}
      />
      <AppTouchable style={styles.outlined} onPress={setNewPassword}>
        <AppText style={styles.outlinedText}>
          {strings('social_forgot_password_negative_button_text')}
        </AppText>
      </AppTouchable>
    </Sheet>
  );
}

const width = APP_WINDOW.width * 0.85;

const styles = StyleSheet.create({
  icon: { alignSelf: 'center', marginVertical: normalize(16) },
  message: {
    flex: 1,
    fontFamily: Gilroy.Regular,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  button: { maxWidth: '100%' },
  outlined: {
    width,
    maxWidth: '100%',
    height: normalize(45),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: normalize(16),
    borderWidth: 2,
    borderColor: VIOLET_COLOR,
    borderRadius: normalize(28),
  },
  outlinedText: { fontFamily: Gilroy.Bold, fontSize: normalize(14), color: VIOLET_COLOR },
});
