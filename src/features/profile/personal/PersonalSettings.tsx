import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { DELETE_USER_ACCOUNT_FAQ_URL } from '@/services/constants/app';
import { formate } from '@/services/format/formate';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { logError } from '@/services/logger';
import type { ScreenProps } from '@/services/navigation';
import { ADDRESS_SETTINGS, AVATAR, EMAIL_SETTINGS, GENERIC_WEBVIEW } from '@/services/routes';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { DELETE_MY_ACCOUNT_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { pageStyles } from '../shared/pageStyles';
import { ProfilePicture } from '../shared/ProfilePicture';
import { LinkRow } from '../shared/rows';
import { SettingsPage } from '../shared/SettingsPage';
import { DisplayName } from './DisplayName';
import { PasswordLinkSheets } from './PasswordLinkSheets';

/** The subscriber's own page: picture, name, password, e-mail and postal address. */
export function PersonalSettings({ navigation }: ScreenProps<'PERSONAL_SETTINGS'>) {
  const { profile, userAvatarImage } = useSlice('profileReducer');
  const isSigningOut = useAppSelector(state => state.authReducer.isLoading);
  // Password and e-mail address of a social account belong to its provider.
  const [isSocial, setIsSocial] = useState(false);
  const wasAvatarOpened = useRef(false);
  const passwordQuestion = useRef<SheetHandle>(null);

  useOnMount(() => void AppStorage.isSocialLogin().then(flag => setIsSocial(!!flag), logError));

  useOnChange(userAvatarImage, () => {
    if (userAvatarImage && wasAvatarOpened.current) trackEvent(strings('event_avatar_change'));
    wasAvatarOpened.current = false;
  });

  const moveToAvatar = () => {
    wasAvatarOpened.current = true;
    navigation.navigate(AVATAR);
  };
  const onDeleteAccount = () =>
    navigation.navigate(GENERIC_WEBVIEW, {
      webviewUrl: formate(DELETE_USER_ACCOUNT_FAQ_URL, getLocaleInitials()),
    });

  return (
    <SettingsPage title="quick_access_menu_personal_settings_text" helpVisible>
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={pageStyles.content}
      >
        <AppTouchable
          onPress={moveToAvatar}
          accessibilityLabel={strings('avatar_title')}
          style={styles.picture}
          testID="personalPicture"
        >
          <ProfilePicture profile={profile} size={85} />
        </AppTouchable>
        <DisplayName profile={profile} />
        <View ref={hideSensitiveViewInUXCam} style={styles.number}>
          <AppText style={[pageStyles.text, styles.digits]}>
            {getFormattedMSISDNWithSpaceOnly(profile?.phoneNo)}
          </AppText>
        </View>
        <LinkRow
          label={strings('personal_setting_chnage_password')}
          isDisabled={isSocial}
          onPress={() => passwordQuestion.current?.open()}
          testID="personalPassword"
        />
        <LinkRow
          label={strings('personal_setting_change_email')}
          isDisabled={isSocial}
          onPress={() => navigation.navigate(EMAIL_SETTINGS)}
          testID="personalEmail"
        />
        <LinkRow
          label={strings('personal_settings_change_address')}
          onPress={() => navigation.navigate(ADDRESS_SETTINGS)}
          testID="personalAddress"
        />
        <Button
          text={strings('personal_settings_delete_my_account')}
          onPress={onDeleteAccount}
          isShadow={false}
          style={styles.delete}
          textStyle={styles.deleteText}
          testID="personalDelete"
        />
      </ScrollView>
      <PasswordLinkSheets ref={passwordQuestion} user={profile?.user} />
      <Loader loading={isSigningOut} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center' },
  number: { alignSelf: 'center', marginTop: normalize(6), marginBottom: normalize(20) },
  digits: { writingDirection: 'ltr' },
  delete: {
    marginTop: 30,
    borderWidth: 2,
    borderColor: DELETE_MY_ACCOUNT_COLOR,
    borderRadius: 24,
    backgroundColor: 'transparent',
  },
  deleteText: { fontSize: normalize(16), color: DELETE_MY_ACCOUNT_COLOR },
});
