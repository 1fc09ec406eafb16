import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { BORDER_DIVIDER, COLOR_NEW_BLACK, COLOR_TEXT, COLOR_WHITE, LIGHT_VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { type Friend, joinDate } from './friends';
import { card } from './look';

const { contactUser: Somebody } = images.svgImages;

const initialsOf = (name: string) =>
  name
    .trim()
    .split(/\s+/, 2)
    .map(word => [...word][0])
    // Arabic letters must not join.
    .join('\u200c')
    .toUpperCase();

const Picture = ({ thumbnailPath, image, firstName }: Friend) => {
  const uri = thumbnailPath || (image && `data:image/png;base64,${image}`);
  if (uri) return <Image aria-hidden source={{ uri }} style={styles.picture} />;
  if (!firstName?.trim()) return <Somebody aria-hidden width={SIZE} height={SIZE} />;
  return (
    <View aria-hidden style={[styles.picture, styles.avatar]}>
      <AppText style={styles.initials}>{initialsOf(firstName)}</AppText>
    </View>
  );
};

export const FriendRow = ({ friend, isLast }: { friend: Friend; isLast: boolean }) => {
  const date = joinDate(friend.createdOn);
  return (
    <View style={[card.body, isLast && card.bottom]}>
      <View style={[styles.row, !isLast && styles.divided]}>
        <Picture {...friend} />
        <AppText numberOfLines={2} style={styles.name} testID="InviteFriendsMainScreenDisplayNameID">
          {friend.displayName || friend.firstName?.trim() || getFormattedMSISDNWithSpaceOnly(friend.msisdn)}
        </AppText>
        {date !== '' && (
          <View style={styles.joined}>
            <AppText style={styles.label} testID="InviteFriendsMainScreenJoinedID">
              {strings('invite_friends_joined_on')}
            </AppText>
            <AppText style={styles.date} testID="InviteFriendsMainScreenDateJoinedID">
              {date}
            </AppText>
          </View>
        )}
      </View>
    </View>
  );
};

const SIZE = normalize(40);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(12), paddingVertical: normalize(12) },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: BORDER_DIVIDER },
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  avatar: { alignItems: 'center', justifyContent: 'center', backgroundColor: LIGHT_VIOLET_COLOR },
  initials: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_WHITE },
  name: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_NEW_BLACK },
  joined: { alignItems: 'flex-end' },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(11), color: COLOR_TEXT },
  date: { fontFamily: Gilroy.Semibold, fontSize: normalize(13), color: COLOR_NEW_BLACK },
});
