import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import {
  COLOR_TEXT,
  COLOR_TIME_SLOT,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
  HOME_AUTO_RENEW_BG_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Card = { price: string; isChecked: boolean; onPress: () => void };

type Props = Card & {
  /** What stands beside the check mark. */
  children: ReactNode;
  role?: 'checkbox' | 'radio';
  testIds: { card: string; price: string };
};

/** An add-on that can be chosen: a check mark, what it is, and a strip with its price. */
export const OfferCard = ({ price, isChecked, onPress, children, role = 'checkbox', testIds }: Props) => (
  <Pressable
    {...setTestIdParams(testIds.card)}
    accessibilityRole={role}
    aria-checked={isChecked}
    onPress={onPress}
    style={[styles.card, isChecked && styles.checkedCard]}
  >
    <View style={styles.top}>
      <View style={[styles.circle, isChecked && styles.checkedCircle]}>
        {isChecked && <View style={styles.dot} />}
      </View>
      {children}
    </View>
    <View style={[styles.strip, isChecked && styles.checkedStrip]}>
      <AppText style={styles.price} testID={testIds.price}>
        {price}
      </AppText>
    </View>
  </Pressable>
);

type NamedProps = Card & {
  name: string;
  onInfoPress: () => void;
  testIds: Record<'card' | 'name' | 'price' | 'info' | 'i', string>;
};

/** The card with a name and an "i" that leads to more. */
export const NamedOfferCard = ({ name, onInfoPress, ...card }: NamedProps) => (
  <View>
    <OfferCard {...card}>
      <AppText style={styles.name} testID={card.testIds.name}>
        {name}
      </AppText>
    </OfferCard>
    {/* Over the card and not in it: a screen reader finds no control inside another. */}
    <AppTouchable
      {...setTestIdParams(card.testIds.info)}
      accessibilityLabel={`${strings('offer_details')}: ${name}`}
      onPress={onInfoPress}
      style={styles.info}
    >
      <View style={styles.iCircle}>
        <AppText style={styles.i} testID={card.testIds.i}>
          i
        </AppText>
      </View>
    </AppTouchable>
  </View>
);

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
    borderColor: HOME_AUTO_RENEW_BG_COLOR,
    borderRadius: 13,
    backgroundColor: COLOR_WHITE,
    overflow: 'hidden',
  },
  checkedCard: { borderColor: COLOR_YELLOWISH_GREEN },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  circle: { ...circle(25, COLOR_TIME_SLOT), borderWidth: 1, borderColor: HOME_AUTO_RENEW_BG_COLOR },
  checkedCircle: { borderColor: COLOR_YELLOWISH_GREEN, backgroundColor: COLOR_WHITE },
  dot: circle(15, COLOR_YELLOWISH_GREEN),
  name: { flex: 1, marginEnd: 36, fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_TEXT },
  info: { position: 'absolute', top: 10, end: 4, padding: 14 },
  iCircle: circle(20, COLOR_TIME_SLOT),
  i: { fontFamily: Gilroy.Bold, fontSize: normalize(13), color: COLOR_TEXT },
  strip: {
    paddingVertical: 10,
    paddingStart: normalize(25) + 28,
    paddingEnd: 8,
    backgroundColor: COLOR_TIME_SLOT,
  },
  checkedStrip: { backgroundColor: COLOR_YELLOWISH_GREEN },
  price: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_TEXT },
});
