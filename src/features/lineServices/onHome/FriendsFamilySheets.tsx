import { memo, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type SheetProps = { ref?: Ref<SheetHandle>; onClose?: () => void; onOpen?: () => void };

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

const Link = ({ text, onPress }: { text: TextKey; onPress: () => void }) => (
  <AppTouchable style={styles.link} onPress={onPress}>
    <AppText style={styles.linkText}>{strings(text)}</AppText>
  </AppTouchable>
);

type PromoProps = SheetProps & {
  onActivateNowPress: () => void;
  onLearnMorePress: () => void;
  onNoThankYouPress: () => void;
};

/** Offers the friends-and-family add-on. */
export const FriendsFamilyPromoSheet = memo(function FriendsFamilyPromoSheet({
  onActivateNowPress,
  onLearnMorePress,
  onNoThankYouPress,
  ...sheet
}: PromoProps) {
  return (
    <BottomSheet {...sheet} name={strings('friends_family_promo_modal_title')}>
      <PromoHand width={normalize(220)} height={normalize(185)} style={styles.picture} />
      <AppText style={styles.title} testID="friendsFamilyPromoModalTitleId">
        {strings('friends_family_promo_modal_title')}
      </AppText>
      <Row text="friends_family_promo_modal_list_text1" testID="friendsFamilyAddFriendModalListText1Id" />
      <Row text="friends_family_promo_modal_list_text2" testID="friendsFamilyAddFriendModalListText2Id" />
      <Row text="friends_family_promo_modal_list_text3" testID="friendsFamilyAddFriendModalListText3Id" />
      <Button
        text={strings('friends_family_promo_modal_button1_text')}
        style={styles.button}
        textStyle={styles.buttonText}
        onPress={onActivateNowPress}
        testID="friendsFamilyPromoModalButtonId"
      />
      <Link text="friends_family_how_to_use" onPress={onLearnMorePress} />
      <Link text="friends_family_promo_modal_button3_text" onPress={onNoThankYouPress} />
    </BottomSheet>
  );
});

type AddFriendsProps = SheetProps & { onAddYourFriendPress: () => void };

/** Greets whoever has just got the add-on. */
export const FriendsFamilyAddFriendsSheet = memo(function FriendsFamilyAddFriendsSheet({
  onAddYourFriendPress,
  ...sheet
}: AddFriendsProps) {
  return (
    <BottomSheet {...sheet} name={strings('friends_family_add_your_friends_modal_title')}>
      <JoinedHands width={normalize(290)} height={normalize(107)} style={styles.picture} />
      <AppText style={[styles.title, styles.centred]} testID="friendsFamilyAddFriendModalTitleId">
        {strings('friends_family_add_your_friends_modal_title')}
      </AppText>
      <AppText style={styles.information} testID="friendsFamilyAddFriendModalInfoTextId">
        {strings('friends_family_add_your_friends_modal_text')}
      </AppText>
      <Button
        text={strings('friends_family_add_your_friends_text')}
        style={styles.button}
        textStyle={styles.buttonText}
        onPress={onAddYourFriendPress}
        testID="friendsFamilyAddFriendModalButtonId"
      />
    </BottomSheet>
  );
});

/** Explains the add-on. */
export const FriendsFamilyHowToSheet = memo(function FriendsFamilyHowToSheet(sheet: SheetProps) {
  return (
    <BottomSheet {...sheet} name={strings('friends_family_how_to_modal_title')}>
      <PromoHand width={normalize(220)} height={normalize(185)} style={styles.picture} />
      <AppText style={[styles.title, styles.centred]} testID="friendsFamilyPromoModalTitleId">
        {strings('friends_family_how_to_modal_title')}
      </AppText>
      <Row text="friends_family_how_to_modal_text1" testID="friendsFamilyHowToModalListTexId1" />
      <Row text="friends_family_how_to_modal_text2" testID="friendsFamilyHowToModalListTexId2" />
      <Row text="friends_family_how_to_modal_text3" testID="friendsFamilyHowToModalListTexId3" />
      <Row text="friends_family_how_to_modal_text4" testID="friendsFamilyHowToModalListTexId4" />
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginVertical: normalize(12) },
  title: {
    marginBottom: normalize(14),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    color: COLOR_BLACK,
  },
  centred: { fontSize: normalize(22), textAlign: 'center' },
  information: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: normalize(12) },
  rowText: {
    flex: 1,
    marginStart: normalize(12),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_BLACK,
  },
  button: {
    width: '100%',
    marginTop: normalize(22),
    marginBottom: normalize(18),
    backgroundColor: COLOR_PURPLE,
  },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_WHITE },
  link: { alignSelf: 'center', paddingVertical: normalize(10), paddingHorizontal: normalize(20) },
  linkText: {
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_PURPLE,
    textAlign: 'center',
  },
});
