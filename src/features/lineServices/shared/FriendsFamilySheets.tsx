import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { BottomSheet, type BottomSheetProps } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink, SheetText, SheetTitle } from '@/ui/sheets/parts';
import { Spacer } from '@/ui/Spacer';

const { promo_hand: PromoHand, 'join-hands': JoinedHands } = extraImages;
const { greenTick: GreenTick } = images.svgImages.general;

const Row = ({ text, testID }: { text: TextKey; testID: string }) => (
  <View style={styles.row}>
    <GreenTick width={normalize(24)} height={normalize(24)} />
    <AppText style={styles.rowText} testID={testID}>
      {strings(text)}
    </AppText>
  </View>
);

type PromoProps = BottomSheetProps & {
  onActivateNowPress: () => void;
  onLearnMorePress: () => void;
  onNoThankYouPress: () => void;
};

export const FriendsFamilyPromoSheet = memo(function FriendsFamilyPromoSheet({
  onActivateNowPress,
  onLearnMorePress,
  onNoThankYouPress,
  ...sheet
}: PromoProps) {
  return (
    <BottomSheet {...sheet} name={strings('friends_family_promo_modal_title')}>
      <PromoHand width={normalize(220)} height={normalize(185)} style={styles.picture} />
      <SheetTitle style={[styles.title, styles.promoTitle]} testID="friendsFamilyPromoModalTitleId">
        {strings('friends_family_promo_modal_title')}
      </SheetTitle>
      <Row text="friends_family_promo_modal_list_text1" testID="friendsFamilyAddFriendModalListText1Id" />
      <Row text="friends_family_promo_modal_list_text2" testID="friendsFamilyAddFriendModalListText2Id" />
      <Row text="friends_family_promo_modal_list_text3" testID="friendsFamilyAddFriendModalListText3Id" />
      <SheetButton
        text={strings('friends_family_promo_modal_button1_text')}
        onPress={onActivateNowPress}
        testID="friendsFamilyPromoModalButtonId"
      />
      <SheetLink text={strings('friends_family_how_to_use')} onPress={onLearnMorePress} />
      <SheetLink text={strings('friends_family_promo_modal_button3_text')} onPress={onNoThankYouPress} />
      <Spacer size={normalize(14)} />
    </BottomSheet>
  );
});

type AddFriendsProps = BottomSheetProps & { onAddYourFriendPress: () => void };

/** Greets whoever has just got the add-on. */
export const FriendsFamilyAddFriendsSheet = memo(function FriendsFamilyAddFriendsSheet({
  onAddYourFriendPress,
  ...sheet
}: AddFriendsProps) {
  return (
    <BottomSheet {...sheet} name={strings('friends_family_add_your_friends_modal_title')}>
      <JoinedHands width={normalize(290)} height={normalize(107)} style={styles.picture} />
      <SheetTitle style={styles.title} testID="friendsFamilyAddFriendModalTitleId">
        {strings('friends_family_add_your_friends_modal_title')}
      </SheetTitle>
      <SheetText style={styles.information} testID="friendsFamilyAddFriendModalInfoTextId">
        {strings('friends_family_add_your_friends_modal_text')}
      </SheetText>
      <SheetButton
        text={strings('friends_family_add_your_friends_text')}
        onPress={onAddYourFriendPress}
        testID="friendsFamilyAddFriendModalButtonId"
      />
    </BottomSheet>
  );
});

export const FriendsFamilyHowToSheet = memo(function FriendsFamilyHowToSheet(sheet: BottomSheetProps) {
  return (
    <BottomSheet {...sheet} name={strings('friends_family_how_to_modal_title')}>
      <PromoHand width={normalize(220)} height={normalize(185)} style={styles.picture} />
      <SheetTitle style={styles.title} testID="friendsFamilyPromoModalTitleId">
        {strings('friends_family_how_to_modal_title')}
      </SheetTitle>
      <Row text="friends_family_how_to_modal_text1" testID="friendsFamilyHowToModalListTexId1" />
      <Row text="friends_family_how_to_modal_text2" testID="friendsFamilyHowToModalListTexId2" />
      <Row text="friends_family_how_to_modal_text3" testID="friendsFamilyHowToModalListTexId3" />
      <Row text="friends_family_how_to_modal_text4" testID="friendsFamilyHowToModalListTexId4" />
      <Spacer size={normalize(14)} />
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginVertical: normalize(12) },
  title: { marginBottom: normalize(14) },
  promoTitle: { fontSize: normalize(20), textAlign: 'left' },
  information: { fontSize: normalize(16) },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: normalize(12) },
  rowText: {
    flex: 1,
    marginStart: normalize(12),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_BLACK,
  },
});
