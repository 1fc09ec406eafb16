import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { isIos } from '@/services/device/platform';
import { setTestIdParams } from '@/services/format/testIds';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { loginWithApple, loginWithFacebook, loginWithGoogle } from '@/services/socialSignIn';
import type { AppleAccount, FacebookAccount, GoogleAccount } from '@/services/socialSignIn/types';
import { COLOR_WHITE, SOCIAL_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from './AppText';
import { AppTouchable } from './AppTouchable';

type Failed = (failure: unknown) => void;

type Callbacks = {
  onGoogleSuccess?: (account: GoogleAccount) => void;
  onGoogleError?: Failed;
  onFacebookSuccess?: (account: FacebookAccount) => void;
  onFacebookError?: Failed;
  onAppleSucces?: (account: AppleAccount) => void;
  onAppleError?: Failed;
};

type Props = Callbacks & {
  title?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Small pictures in a row, or wide buttons with texts. */
  isCircleButton?: boolean;
};

type Provider = {
  testID: string;
  Icon: Drawing;
  Logo: Drawing;
  text: TextKey;
  event: Parameters<typeof logEventInUXCam>[0];
  signIn: (on: Callbacks) => void;
};

const { FacebookIcon, GoogleIcon, AppleIcon, Facebook, Google, Apple } = images.svgImages.social;

const facebook: Provider = {
  testID: 'acSignUpFbId',
  Icon: FacebookIcon,
  Logo: Facebook,
  text: 'login_with_facebook',
  event: UxCamEvents.EmailFb,
  signIn: on => loginWithFacebook(on.onFacebookSuccess, on.onFacebookError),
};
const google: Provider = {
  testID: 'acSignUpGmailId',
  Icon: GoogleIcon,
  Logo: Google,
  text: 'login_with_google',
  event: UxCamEvents.EmailGoogle,
  signIn: on => loginWithGoogle(on.onGoogleSuccess, on.onGoogleError),
};
const apple: Provider = {
  testID: 'acSignUpAppleId',
  Icon: AppleIcon,
  Logo: Apple,
  text: 'login_with_apple',
  event: UxCamEvents.EmailApple,
  signIn: on => loginWithApple(on.onAppleSucces, on.onAppleError),
};
const providers = isIos ? [facebook, google, apple] : [facebook, google];

/** The sign-in with an account that the user has elsewhere. */
export function SocialLogin({ title, containerStyle, isCircleButton = true, ...callbacks }: Props) {
  if (isCircleButton) {
    return (
      <View style={containerStyle}>
        {!!title && (
          <AppText style={styles.title} testID="acSignUpId">
            {title}
          </AppText>
        )}
        <View style={styles.icons}>
          {providers.map(({ testID, Icon, text, signIn }) => (
            <AppTouchable
              key={testID}
              testID={testID}
              accessibilityLabel={strings(text)}
              onPress={() => signIn(callbacks)}
            >
              <Icon width={44} height={44} />
            </AppTouchable>
          ))}
        </View>
      </View>
    );
  }

  return (
    <View style={containerStyle}>
      <View style={styles.divider}>
        <View style={styles.line} />
        <AppText style={styles.or}>{strings('social_signup_or_text')}</AppText>
        <View style={styles.line} />
      </View>
      {providers.map(({ testID, Logo, text, event, signIn }) => (
        <AppTouchable
          key={testID}
          {...setTestIdParams(testID)}
          style={styles.button}
          onPress={() => {
            logEventInUXCam(event);
            signIn(callbacks);
          }}
        >
          <Logo width={20} height={20} />
          <AppText style={styles.text}>{strings(text)}</AppText>
        </AppTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontFamily: Gilroy.Semibold, fontSize: normalize(18), textAlign: 'left' },
  icons: { flexDirection: 'row', justifyContent: 'center', gap: normalize(24) },
  divider: { flexDirection: 'row', alignItems: 'center', gap: normalize(12) },
  line: { flex: 1, height: 1, backgroundColor: COLOR_WHITE },
  or: { fontFamily: Gilroy.Medium, color: COLOR_WHITE, fontSize: normalize(16) },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(10),
    height: normalize(45),
    marginTop: normalize(16),
    borderRadius: 30,
    backgroundColor: COLOR_WHITE,
  },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: SOCIAL_TEXT_COLOR },
});
