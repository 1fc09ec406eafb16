import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { SocialProvider } from '@/features/signIn/state/social';
import { strings } from '@/i18n/locale';
import { decodeJwtToken } from '@/services/format/texts';
import { useAppNavigation } from '@/services/navigation';
import type { AppleAccount } from '@/services/socialSignIn/types';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { DropdownArrowDownComponent, DropdownArrowUpComponent } from '@/ui/DropdownArrows';
import { SocialLogin } from '@/ui/SocialLogin';
import { AccountPage } from '../shared/AccountPage';

/** Who signed in at a provider. The name may be empty. */
export type SocialAccount = {
  socialUserData: { name: string; email: string; authToken: string };
  socialLoginType: SocialProvider;
};

/** The account in the parameters of a screen that confirms its name. */
export const socialAccountOf = (params?: Partial<SocialAccount>): SocialAccount => ({
  socialUserData: params?.socialUserData ?? { name: '', email: '', authToken: '' },
  socialLoginType: params?.socialLoginType ?? 'facebook',
});

const emailIn = (identityToken: string | null): string | undefined => {
  try {
    return decodeJwtToken(identityToken ?? '').email;
  } catch {
    return undefined;
  }
};

type Props = {
  /** The e-mail form. */
  children: ReactNode;
  onToggle: (isOpen: boolean) => void;
  onSocialAccount: (account: SocialAccount) => void;
  onProviderFailure: () => void;
};

/** The first page of the account step: the providers, or in their place the e-mail form. */
export function SignUpChoice({ children, onToggle, onSocialAccount, onProviderFailure }: Props) {
  const navigation = useAppNavigation();
  const [isFormOpen, setIsFormOpen] = useState(false);
  const Arrow = isFormOpen ? DropdownArrowUpComponent : DropdownArrowDownComponent;

  const toggle = () => {
    onToggle(!isFormOpen);
    setIsFormOpen(!isFormOpen);
  };

  const goOnWith = (provider: SocialProvider, name?: string, email?: string, authToken?: string | null) => {
    // In a browser the user may have gone elsewhere while the provider's window was open.
    if (!navigation.isFocused()) return;
    if (!email || !authToken) return onProviderFailure();
    onSocialAccount({ socialUserData: { name: name ?? '', email, authToken }, socialLoginType: provider });
  };
  const goOnWithApple = ({ identityToken, fullName }: AppleAccount) => {
    const name = [fullName?.givenName, fullName?.middleName, fullName?.familyName].filter(Boolean).join(' ');
    goOnWith('apple', name, emailIn(identityToken), identityToken);
  };

  return (
    <AccountPage
      title={strings('stepper_account')}
      titleTestId="accreationMsgTxtId"
      subtitle={strings('account_creation_sub_heading_text')}
    >
      <AppTouchable aria-expanded={isFormOpen} style={styles.toggle} onPress={toggle} testID="acSignupBtnId">
        <AppText style={styles.toggleText}>{strings('account_creation_signup_with_email')}</AppText>
        <Arrow color={COLOR_WHITE} size={20} />
      </AppTouchable>
      {isFormOpen ? (
        children
      ) : (
        <SocialLogin
          isCircleButton={false}
          title={strings('social_signup_title_text')}
          onGoogleSuccess={({ user, accessToken }) => goOnWith('google', user.name, user.email, accessToken)}
          onFacebookSuccess={({ name, email, accessToken }) => goOnWith('facebook', name, email, accessToken)}
          onAppleSucces={goOnWithApple}
          onGoogleError={onProviderFailure}
          onFacebookError={onProviderFailure}
          onAppleError={onProviderFailure}
        />
      )}
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(10),
    height: normalize(47),
    borderWidth: 2,
    borderColor: COLOR_WHITE,
    borderRadius: 30,
  },
  toggleText: { fontFamily: Gilroy.Semibold, fontSize: normalize(17), color: COLOR_WHITE },
});
