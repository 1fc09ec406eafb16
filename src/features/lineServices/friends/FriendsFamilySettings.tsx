import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { POPUPS } from '@/services/constants/app';
import { useSlice } from '@/services/state/appState';
import { VIOLET_COLOR } from '@/theme/colors';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { PullToRefresh } from '@/ui/PullToRefresh';
import { InAppPage } from '@/ui/screens/InAppPage';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import { SheetButton, SheetLink } from '@/ui/sheets/parts';
import { EmptyList, MemberRow, StatusCard, Welcome } from './blocks';
import { GroupSheets } from './GroupSheets';
import { hasChanges, hasRoom, tokensLeft } from './members';
import { type FriendsScreen, useFriendsAndFamily } from './useFriendsAndFamily';

/** The friends whom the subscriber calls for free. */
export function FriendsFamilySettings() {
  const screen = useFriendsAndFamily();
  return (
    <InAppPage
      title={strings('quick_access_menu_friends_family_text')}
      onBackPress={screen.onScreenLeaveAttempt}
      isBusy={screen.isSending}
    >
      <Body screen={screen} />
      <GroupSheets screen={screen} />
    </InAppPage>
  );
}

function Body({ screen }: { screen: FriendsScreen }) {
  const { status, statusError, membersError, firstTimeOpened } = useSlice('cugReducer');
  const { group, popups } = screen;

  if (statusError || membersError) return <GenericErrorRetryView onRetry={screen.onRefresh} />;
  if (screen.showLoader) {
    const name = strings('loader_loading_message');
    return (
      <ActivityIndicator accessibilityLabel={name} size="large" color={VIOLET_COLOR} style={styles.spinner} />
    );
  }
  if (!status) return null;

  return (
    <ScrollView
      contentContainerStyle={styles.list}
      refreshControl={<PullToRefresh onRefresh={screen.onRefresh} />}
      showsVerticalScrollIndicator={false}
    >
      {status.active && firstTimeOpened && !group.local.length ? (
        <Welcome />
      ) : (
        <StatusCard
          isActive={status.active}
          tokens={tokensLeft(group)}
          onInfoPress={() => popups.open(status.active ? POPUPS.FFChangeTokenInfo : POPUPS.FFPromo)}
        />
      )}
      {status.active && <Members screen={screen} />}
    </ScrollView>
  );
}

function Members({ screen }: { screen: FriendsScreen }) {
  const { group, popups } = screen;
  const isEmpty = !group.local.length;
  return (
    <>
      {group.local.map(member => (
        <MemberRow key={member.msisdn} member={member} onRemove={() => screen.handleRemoveFriend(member)} />
      ))}
      {isEmpty && <EmptyList />}
      {hasChanges(group) && (
        <SheetButton
          text={strings('friends_familiy_confirm_button')}
          onPress={() => popups.open(POPUPS.FFConfirm)}
          style={styles.button}
          testID="friendsFamilySettingsConfirmButtonId"
        />
      )}
      <SheetButton
        text={strings('friends_family_add_your_friends_text')}
        isActive={hasRoom(group)}
        onPress={screen.handleAddFriends}
        style={styles.button}
        testID="friendsFamilySettingsAddFriendButtonId"
      />
      {isEmpty && (
        <SheetLink
          text={strings('friends_family_how_to_use')}
          onPress={() => popups.open(POPUPS.FFHowTo)}
          testID="friendsFamilySettingsHowToUseModalButton"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  spinner: { flex: 1 },
  list: { paddingHorizontal: normalize(25), paddingTop: normalize(30), paddingBottom: TOP_UP_BUTTON_ROOM },
  button: { marginTop: normalize(10), marginBottom: normalize(8) },
});
