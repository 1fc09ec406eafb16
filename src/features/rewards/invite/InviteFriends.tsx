import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { getProfileData } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { COLOR_NEW_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useOnMount } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { clearRequestForUserReferralStats } from '../state/inviteFriends';
import { CodeCard } from './CodeCard';
import { FriendRow } from './FriendRow';
import { InformationCard } from './InformationCard';
import { card } from './look';
import { useFriends } from './useFriends';

/** Shows the referral statistics, which whoever opens the screen has asked for. */
export function InviteFriends() {
  const navigation = useAppNavigation();
  const { isLoading, response, error } = useSlice('inviteFriendsStatisticsReducer');
  const friends = useFriends(isLoading ? null : response);
  const [areStepsChosen, setAreStepsChosen] = useState<boolean>();
  const showsSteps = areStepsChosen ?? (Boolean(response) && !response?.referredUsers?.length);
  const errorSheet = useRef<SheetHandle>(null);

  useOnMount(() => void getProfileData());
  // The failure may be there before the screen.
  useEffect(() => {
    if (error) errorSheet.current?.open();
  }, [error]);

  /** The next visit must not begin with this one's failure. */
  const leaveFailure = () => {
    dispatchAction(clearRequestForUserReferralStats());
    navigation.goBack();
  };

  const cards = (
    <>
      <InformationCard showsSteps={showsSteps} onToggle={() => setAreStepsChosen(!showsSteps)} />
      <CodeCard
        code={response?.referralCode ?? ''}
        friendCount={friends.length}
        credits={response?.creditEarn}
      />
      {friends.length > 0 && (
        <View style={[card.body, card.top, styles.heading]}>
          <AppText role="heading" style={styles.headingText} testID="InviteFriendsMainScreenInvitedID">
            {strings('invited_friends_invited')}
          </AppText>
        </View>
      )}
    </>
  );

  return (
    <>
      <FocusAwareStatusBar />
      {!isLoading && (
        <>
          <Header
            navigation={navigation}
            content={strings('invite_friends_header')}
            homeVisible={false}
            helpVisible
          />
          <Panel>
            <FlatList
              data={friends}
              keyExtractor={({ userid }) => userid}
              renderItem={({ item, index }) => (
                <FriendRow friend={item} isLast={index === friends.length - 1} />
              )}
              ListHeaderComponent={cards}
              initialNumToRender={5}
              bounces={false}
              showsVerticalScrollIndicator={false}
              style={styles.window}
              contentContainerStyle={styles.list}
            />
          </Panel>
        </>
      )}
      <Loader loading={isLoading} />
      <ErrorBottomSheet
        ref={errorSheet}
        message={strings('bottom_sheet_something_went_wrong')}
        onClose={leaveFailure}
      />
    </>
  );
}

const styles = StyleSheet.create({
  window: { borderTopEndRadius: normalize(60), overflow: 'hidden' },
  list: { paddingHorizontal: normalize(20), paddingTop: normalize(28), paddingBottom: TOP_UP_BUTTON_ROOM },
  heading: { marginTop: normalize(16), paddingTop: normalize(18) },
  headingText: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_NEW_BLACK },
});
