import { useRef } from 'react';
import { ActivityIndicator, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { actionSignOutRequest } from '@/features/signIn/state/auth';
import { isRTL, strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { QUICK_ACCESS_MENU } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { BORDER_DIVIDER, COLOR_BLACK, SETTINGS_TEXT_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useAppEvent } from '@/ui/hooks/events';
import { KivoLogo } from '@/ui/KivoLogo';
import { Loader } from '@/ui/loaders/Loader';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SettingsPage } from '../shared/SettingsPage';
import { useAppVersion } from '../shared/useAppVersion';
import type { MenuRow } from './rows';
import { useMenu } from './useMenu';

const { settings: icons, homeLogout: SignOutIcon } = images.svgImages;

function Row({ row, onPress }: { row: MenuRow; onPress: () => void }) {
  const Icon = icons[row.icon];
  return (
    <AppTouchable
      disabled={!row.settingEnabled}
      onPress={onPress}
      style={[styles.row, !row.settingEnabled && styles.dimmed]}
      testID={`menu-${row.route}`}
    >
      <View style={isRTL() && styles.mirrored}>
        <Icon width={24} height={24} />
      </View>
      <View style={styles.fill}>
        <AppText style={styles.title}>{strings(row.title)}</AppText>
        <AppText style={styles.description}>{strings(row.description)}</AppText>
      </View>
    </AppTouchable>
  );
}

/** The root of the settings tab. */
export function QuickAccessMenu({ navigation }: ScreenProps<'QUICK_ACCESS_MENU'>) {
  const { rows, open, isLoading } = useMenu();
  const { appVersion } = useAppVersion();
  const isSigningOut = useAppSelector(state => state.authReducer.isLoading);
  const list = useRef<ScrollViewInstance>(null);
  const question = useRef<SheetHandle>(null);

  useAppEvent('popSettingsNavigationToRoot', () => {
    navigation.popTo(QUICK_ACCESS_MENU);
    list.current?.scrollTo({ y: 0 });
  });

  const signOut = () => {
    question.current?.close();
    logEventInUXCam(UxCamEvents.LogoutSetting);
    dispatchAction(actionSignOutRequest());
  };

  return (
    <SettingsPage title="settings_page_title" homeVisible>
      {/* Hidden and not taken away, so that whoever comes back finds it where he left it. */}
      <ScrollView
        ref={list}
        aria-hidden={isLoading}
        style={isLoading && styles.hidden}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
      >
        <icons.SettingsLogo width={215} height={215} style={styles.logo} />
        {rows.map(row => (
          <Row key={row.id} row={row} onPress={() => open(row)} />
        ))}
        <AppTouchable style={styles.signOut} onPress={() => question.current?.open()} testID="menuSignOut">
          <View style={isRTL() && styles.mirrored}>
            <SignOutIcon width={24} height={24} />
          </View>
          <AppText style={[styles.title, styles.violet]}>{strings('quick_access_menu_logout_text')}</AppText>
        </AppTouchable>
        <AppText style={[styles.description, styles.version]}>{appVersion}</AppText>
        <KivoLogo />
      </ScrollView>
      {isLoading && (
        <ActivityIndicator
          size="large"
          color={VIOLET_COLOR}
          aria-label={strings('loader_loading_message')}
          style={StyleSheet.absoluteFill}
          testID="menuWait"
        />
      )}
      <ConfirmBottomSheet
        ref={question}
        message={strings('quick_access_menu_logout_message_text')}
        firstButtonText={strings('quick_access_menu_logout_yes_text')}
        firstButtonPress={signOut}
        secondButtonText={strings('quick_access_menu_logout_no_text')}
        secondButtonPress={() => question.current?.close()}
      />
      <Loader loading={isSigningOut} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: normalize(24), paddingBottom: TOP_UP_BUTTON_ROOM },
  hidden: { opacity: 0 },
  logo: { alignSelf: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(18),
    paddingVertical: normalize(16),
    borderBottomWidth: 1,
    borderBottomColor: BORDER_DIVIDER,
  },
  fill: { flex: 1, gap: 2 },
  dimmed: { opacity: 0.5 },
  mirrored: { transform: [{ scaleX: -1 }] },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(17), color: COLOR_BLACK },
  description: { fontFamily: Gilroy.Medium, fontSize: normalize(14), color: SETTINGS_TEXT_COLOR },
  signOut: { flexDirection: 'row', alignItems: 'center', gap: normalize(18), paddingVertical: normalize(22) },
  violet: { color: VIOLET_COLOR },
  version: { marginBottom: normalize(14), textAlign: 'center' },
});
