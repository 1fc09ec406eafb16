import { Pressable, StyleSheet, View } from 'react-native';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { getFormattedPrice } from '@/services/format/prices';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_TEXT, COLOR_TIME_SLOT, COLOR_WHITE, COLOR_YELLOWISH_GREEN } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import type { FriendsFamilyAddon } from '../onboardingAddon';

type Props = {
  friendsFamilyAddon: FriendsFamilyAddon;
  addOnSelected: boolean;
  onAddOnSelect: () => void;
  openFriendsFamilyInfoModal: () => void;
};

export function FriendsFamilyAddonCard({
  friendsFamilyAddon: addOn,
  addOnSelected,
  onAddOnSelect,
  openFriendsFamilyInfoModal,
}: Props) {
  const name = addOn[`${getLocaleInitials()}Name`] || addOn.enName;
  return (
    <View>
      <Pressable
        {...setTestIdParams('friendsFamilyAddonTestId')}
        accessibilityRole="checkbox"
        aria-checked={addOnSelected}
        onPress={onAddOnSelect}
        style={[styles.card, addOnSelected && styles.selected]}
      >
        <View style={styles.top}>
          <View style={[styles.circle, addOnSelected && styles.circleChecked]}>
            {addOnSelected && <View style={styles.dot} />}
          </View>
          <AppText style={styles.name} testID="friendsFamilyAddonNameTextID">
            {name}
          </AppText>
        </View>
        <View style={[styles.strip, addOnSelected && styles.stripSelected]}>
          <AppText style={styles.price} testID="friendsFamilyAddonCurrencyTextID">
            {`${getFormattedPrice(addOn.price)} ${strings('addon_currency')}${strings('friends_family_join_us_addon_currency_period')}`}
          </AppText>
        </View>
      </Pressable>
      {/* Over the card and not in it: a screen reader finds no control inside another. */}
      <AppTouchable
        {...setTestIdParams('friendsFamilyAddonShowAddonOnInfoID')}
        accessibilityLabel={strings('offer_details')}
        onPress={openFriendsFamilyInfoModal}
        style={styles.info}
      >
        <View style={styles.iCircle}>
          <AppText style={styles.i} testID="friendsFamilyAddonInfoTextID">
            i
          </AppText>
        </View>
      </AppTouchable>
    </View>
  );
}

const circle = (size: number, backgroundColor: string) =>
  ({
    width: normalize(size),
    height: normalize(size),
    borderRadius: normalize(size),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor,
  }) as const;

const styles = StyleSheet.create({
  card: {
    borderWidth: 2,
    borderColor: COLOR_WHITE,
    borderRadius: 13,
    backgroundColor: COLOR_WHITE,
    overflow: 'hidden',
  },
  selected: { borderColor: COLOR_YELLOWISH_GREEN },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingStart: 16,
    paddingEnd: 52,
  },
  circle: circle(25, COLOR_TIME_SLOT),
  circleChecked: { borderWidth: 1, borderColor: COLOR_YELLOWISH_GREEN, backgroundColor: COLOR_WHITE },
  dot: circle(15, COLOR_YELLOWISH_GREEN),
  name: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_TEXT },
  info: { position: 'absolute', top: 10, end: 4, padding: 14 },
  iCircle: circle(20, COLOR_TIME_SLOT),
  i: { fontFamily: Gilroy.Bold, fontSize: normalize(13), color: COLOR_TEXT },
  strip: { paddingVertical: 10, paddingStart: normalize(25) + 28, backgroundColor: COLOR_TIME_SLOT },
  stripSelected: { backgroundColor: COLOR_YELLOWISH_GREEN },
  price: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_TEXT },
});
