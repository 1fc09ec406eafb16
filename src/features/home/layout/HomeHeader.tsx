import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProfilePicture } from '@/features/profile/shared/ProfilePicture';
import { decodeName } from '@/features/profile/state/displayName';
import type { UserProfile } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { getInbox, subscribeToInbox } from '@/services/inbox';
import { useAppNavigation } from '@/services/navigation';
import { AVATAR, NOTIFICATION } from '@/services/routes';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import {
  COLOR_WHITE,
  DISABLE_HOME_CONTROL_COLOR,
  HOME_BOTTOM_TAB_DISABLE_COLOR,
  HOME_NOTIFICATION_ICON_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { useLocks } from '../state/locks';

const { notification: BellIcon, homeHelp: HelpIcon } = images.svgImages;

const Bell = () => {
  const inbox = useSyncExternalStore(subscribeToInbox, getInbox);
  const { navigate } = useAppNavigation();
  const { isLocked } = useLocks();
  const { allMessages: messages = [], unreadCount = 0 } = inbox ?? {};
  return (
    <AppTouchable
      disabled={isLocked}
      onPress={() => navigate(NOTIFICATION, { messages, unreadCount })}
      hitSlop={10}
      testID="homeNotificationBellId"
      accessibilityLabel={`${strings('app_notification_title')} ${unreadCount || ''}`}
    >
      <BellIcon
        width={normalize(28)}
        height={normalize(28)}
        color={isLocked ? HOME_BOTTOM_TAB_DISABLE_COLOR : HOME_NOTIFICATION_ICON_COLOR}
      />
      {unreadCount > 0 && (
        <View style={[styles.badge, isLocked && styles.lockedBadge]}>
          <AppText style={styles.badgeText}>{unreadCount}</AppText>
        </View>
      )}
    </AppTouchable>
  );
};

type Props = {
  profile: UserProfile | null;
  onAvatarOpened: () => void;
  onHelpPress: () => void;
};

/** Who is signed in, the inbox, and help. */
export const HomeHeader = ({ profile, onAvatarOpened, onHelpPress }: Props) => {
  const { navigate } = useAppNavigation();
  const openAvatar = () => {
    navigate(AVATAR);
    onAvatarOpened();
  };

  return (
    <View style={styles.header}>
      <AppTouchable disabled={!profile} onPress={openAvatar} accessibilityLabel={strings('avatar_title')}>
        <ProfilePicture profile={profile} size={normalize(68)} />
      </AppTouchable>
      <View style={styles.texts}>
        <AppText style={styles.name} numberOfLines={1} testID="homeDisplayNameId">
          {formate(strings('quick_access_menu_hi_text'), decodeName(profile?.displayName))}
        </AppText>
        <View ref={hideSensitiveViewInUXCam}>
          <AppText style={styles.number} testID="homeMsisdnNumberId">
            {getFormattedMSISDNWithSpaceOnly(profile?.phoneNo)}
          </AppText>
        </View>
      </View>
      <Bell />
      <AppTouchable
        style={styles.help}
        onPress={onHelpPress}
        hitSlop={10}
        testID="homeHelpIconId"
        accessibilityLabel={strings('profile_check_contact_care')}
      >
        <HelpIcon width={normalize(28)} height={normalize(28)} />
      </AppTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: normalize(12),
    paddingHorizontal: normalize(18),
  },
  texts: { flex: 1, marginHorizontal: normalize(12) },
  name: { fontFamily: Gilroy.Bold, fontSize: normalize(20) },
  number: { marginTop: normalize(2), fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  help: { marginStart: normalize(18) },
  badge: {
    position: 'absolute',
    top: normalize(-6),
    start: normalize(14),
    minWidth: normalize(20),
    height: normalize(20),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: normalize(10),
    backgroundColor: VIOLET_COLOR,
  },
  lockedBadge: { backgroundColor: DISABLE_HOME_CONTROL_COLOR },
  badgeText: { fontFamily: Gilroy.Bold, fontSize: normalize(12), color: COLOR_WHITE },
});
