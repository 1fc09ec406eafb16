import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { COLOR_WHITE, SAVED_CARD_GRADIENT_END, SAVED_CARD_GRADIENT_START } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { LeftToRight } from '@/ui/LeftToRight';
import type { SavedCard } from '../state/cardRecords';
import { CARD_TYPES_ENUM } from '../state/cardTypes';

const { MasterCard, VisaCard, PaymentSettingsCardChip: Chip } = images.svgImages.paymentSettings;

/** There are two pictures: every brand but Mastercard shows as Visa. */
export function BrandPicture({ brand, size }: { brand?: string; size: number }) {
  const Picture = brand?.toLowerCase() === CARD_TYPES_ENUM.mastercard ? MasterCard : VisaCard;
  return <Picture width={size} height={size} />;
}

/** A number in groups of four, with a sign in place of all but its last four characters. */
export const maskedNumber = (number = '', sign = '*', between = '     ') =>
  (
    number
      .slice(-4)
      .replace('-', ' ')
      .padStart(number.length, sign)
      .match(/.{1,4}/g) ?? []
  ).join(between);

type Props = {
  card: SavedCard;
  /** The card's own, unless the screen reads it from the number. */
  brand?: string;
  brandSize?: number;
  testIDs?: { number: string; name: string; expiry: string };
};

/** A saved card, drawn as the piece of plastic. */
export function DrawnCard({ card, brand = card.paymentMethodDetail?.brand, brandSize = 35, testIDs }: Props) {
  const { maskedCardNumber, expiryMonth, expiryYear } = card.paymentMethodDetail ?? {};
  const gradient = useId();
  return (
    <View style={styles.card}>
      <Svg style={StyleSheet.absoluteFill} width="100%" height="100%">
        <Defs>
          <LinearGradient id={gradient} x1="0" y1="0" x2="1" y2="0">
            <Stop offset="0" stopColor={SAVED_CARD_GRADIENT_START} />
            <Stop offset="1" stopColor={SAVED_CARD_GRADIENT_END} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${gradient})`} />
      </Svg>
      <View style={styles.face}>
        <View style={styles.row}>
          <Chip />
          <BrandPicture brand={brand} size={brandSize} />
        </View>
        <LeftToRight>
          <AppText style={[styles.text, styles.number]} numberOfLines={1} testID={testIDs?.number}>
            {maskedNumber(maskedCardNumber ?? '')}
          </AppText>
        </LeftToRight>
        <View style={styles.row}>
          <AppText style={[styles.text, styles.name]} numberOfLines={1} testID={testIDs?.name}>
            {card.name}
          </AppText>
          <AppText style={styles.text} testID={testIDs?.expiry}>
            {`${String(expiryMonth ?? '').padStart(2, '0')}/${expiryYear ?? ''}`}
          </AppText>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { height: normalize(172), borderRadius: normalize(30), overflow: 'hidden' },
  face: { flex: 1, justifyContent: 'space-between', padding: normalize(24) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  text: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_WHITE },
  number: { fontSize: normalize(22), textAlign: 'center', writingDirection: 'ltr' },
  name: { flexShrink: 1 },
});
