import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { decodeName } from '@/features/profile/state/displayName';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { POPUPS } from '@/services/constants/app';
import { formate } from '@/services/format/formate';
import { BOX_BORDER_COLOR, LIGHT_GREY_SHADE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Notice, type NoticeProps, somethingWentWrong } from '@/ui/screens/Notice';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink, SheetText } from '@/ui/sheets/parts';
import { FriendsFamilyHowToSheet, FriendsFamilyPromoSheet } from '../shared/FriendsFamilySheets';
import type { CugMember } from '../state/friendsAndFamily';
import { tokensLeft } from './members';
import type { FriendsScreen } from './useFriendsAndFamily';

/** An answer without a step of its own only closes its sheet. */
type Answer = { text: TextKey; onPress?: () => void; testID?: string };
type Content = NoticeProps & { extra?: ReactNode; button?: Answer; link?: Answer };
type Contents = Partial<Record<keyof typeof POPUPS, Content>>;

// A sheet is measured once, with the words that stand in for a name. A longer name would push its buttons out.
const LONGEST_NAME = 24;

const shortName = (member?: CugMember) => {
  const letters = [...decodeName(member?.name ?? '')];
  return letters.length > LONGEST_NAME ? `${letters.slice(0, LONGEST_NAME).join('')}…` : letters.join('');
};

const Invitee = ({ friend }: { friend?: CugMember }) => (
  <>
    <SheetText numberOfLines={1} style={styles.label} testID="friendsFamilyInviteFriendModalPhoneTextId">
      {friend?.name || strings('friends_family_phone_number_text')}
    </SheetText>
    <SheetText style={styles.number}>{friend?.msisdn}</SheetText>
  </>
);

const questions = (screen: FriendsScreen): Contents => ({
  FFInviteFriend: {
    title: strings('friends_family_invite_friend_modal_title'),
    titleTestId: 'friendsFamilyInviteFriendModalTitleId',
    texts: [strings('friends_family_invite_friend_modal_text')],
    textTestId: 'friendsFamilyInviteFriendModalInfoTextId',
    extra: <Invitee friend={screen.friendToAdd} />,
    button: {
      text: 'friends_family_invite_friend_button1',
      onPress: screen.handleInviteFriend,
      testID: 'friendsFamilyInviteFriendModalButtonId',
    },
    link: { text: 'friends_family_invite_friend_button2' },
  },
  FFConfirm: {
    title: strings('friends_family_add_friend_prompt_modal_title1'),
    titleTestId: 'friendsFamilyAddFriendModalTitleId',
    texts: [strings('friends_family_remove_friend_prompt_modal_text')],
    button: {
      text: 'friends_family_add_friend_prompt_modal_button1',
      onPress: screen.confirmFriendSelection,
      testID: 'friendsFamilyAddFriendModalButtonId',
    },
    link: { text: 'friends_family_add_friend_prompt_modal_button2' },
  },
  FFRemove: {
    title: formate(
      strings('friends_family_remove_friend_prompt_modal_title1'),
      shortName(screen.friendToRemove) || strings('friends_family_confirm_your_friend'),
    ),
    titleTestId: 'friendsFamilyRemoveFriendModalTitleId',
    button: {
      text: 'friends_family_remove_friend_prompt_modal_button1',
      onPress: screen.removeFriend,
      testID: 'friendsFamilyRemoveFriendModalButtonId',
    },
    link: { text: 'friends_family_remove_friend_prompt_modal_button2' },
  },
  FFBackConfirm: {
    title: strings('friends_family_back_confirm_title'),
    titleTestId: 'friendsFamilyBackConfirmModalTitleId',
    texts: [strings('friends_family_back_confirm_description')],
    button: { text: 'friends_family_stay', testID: 'friendsFamilyBackConfirmModalButtonId' },
    link: { text: 'friends_family_leave', onPress: screen.onLeave },
  },
});

const notices = (tokens: number): Contents => ({
  FFTokenLeft: {
    title: formate(strings('friends_family_token_left_modal_title1'), tokens),
    titleTestId: 'friendsFamilyTokenLeftModalTitleId',
    texts: [
      strings('friends_family_token_left_modal_text1'),
      strings('friends_family_token_left_modal_text2'),
    ],
  },
  FFNoTokenLeft: {
    title: strings('friends_family_no_token_left_modal_title'),
    titleTestId: 'friendsFamilyNoTokenLeftModalTitleId',
    texts: [
      strings('friends_family_no_token_left_modal_text1'),
      strings('friends_family_no_token_left_modal_text2'),
    ],
  },
  FFChangeTokenInfo: {
    hasPicture: false,
    title: strings('friends_family_change_token_info_title'),
    texts: [strings('friends_family_change_token_info_description')],
    textTestId: 'BttmshtGenericDecriptionID',
  },
  GenericWarning: { ...somethingWentWrong(), textTestId: 'BttmshtGenericErrorID' },
});

export function GroupSheets({ screen }: { screen: FriendsScreen }) {
  const { popups } = screen;
  const contents = { ...questions(screen), ...notices(tokensLeft(screen.group)) };

  return (
    <>
      {Object.entries(contents).map(([key, { extra, button, link, ...notice }]) => {
        const popup = POPUPS[key as keyof Contents];
        const control = ({ text, onPress = () => popups.close(popup), testID }: Answer) => ({
          text: strings(text),
          onPress,
          testID,
        });
        return (
          <BottomSheet key={key} {...popups.bind(popup)} name={notice.title}>
            <Notice {...notice}>
              {extra}
              {button && <SheetButton {...control(button)} style={styles.button} />}
              {link && <SheetLink {...control(link)} />}
            </Notice>
          </BottomSheet>
        );
      })}
      <FriendsFamilyHowToSheet {...popups.bind(POPUPS.FFHowTo)} />
      <FriendsFamilyPromoSheet
        {...popups.bind(POPUPS.FFPromo)}
        onActivateNowPress={screen.onActivateNowPress}
        onLearnMorePress={() => popups.open(POPUPS.FFHowTo, { forceOpen: true })}
        onNoThankYouPress={() => popups.close(POPUPS.FFPromo)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: normalize(20), marginBottom: normalize(6), fontSize: normalize(14), textAlign: 'left' },
  number: {
    height: normalize(45),
    paddingHorizontal: normalize(14),
    borderWidth: 1,
    borderColor: BOX_BORDER_COLOR,
    borderRadius: normalize(5),
    backgroundColor: LIGHT_GREY_SHADE,
    fontSize: normalize(17),
    lineHeight: normalize(43),
    letterSpacing: 1.5,
    textAlign: 'left',
  },
  button: { marginBottom: normalize(10) },
});
