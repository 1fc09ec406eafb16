import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE, ITEM_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import { getColor, getIcon, getName, getTextColor } from './categories';
import { NumberCard, type NumberCardProps } from './NumberCard';
import { priceText } from './priceText';

type Props = NumberCardProps & {
  msisdnData?: { categoryName?: string; category?: number | string; price?: string | number };
  categoryTestId?: string;
  priceTestId?: string;
};

const FREE = 1;

/** The proposed number on violet, with its price category and price. */
export function MsisdnDisplayView({ msisdnData = {}, categoryTestId, priceTestId, ...rest }: Props) {
  const { categoryName, category, price } = msisdnData;
  const hasBadge = !!categoryName && Number(category) !== FREE;
  return (
    <NumberCard {...rest} color={COLOR_WHITE} backgroundColor={ITEM_BG_COLOR}>
      <View style={styles.row}>
        {hasBadge && (
          <View style={[styles.badge, { backgroundColor: getColor(categoryName) }]}>
            {getIcon(categoryName)}
            <AppText style={[styles.category, { color: getTextColor(categoryName) }]} testID={categoryTestId}>
              {getName(categoryName)}
            </AppText>
          </View>
        )}
        {!!categoryName && (
          <AppText style={[styles.price, hasBadge && styles.afterBadge]} testID={priceTestId}>
            {Number(category) === FREE
              ? strings('onboarding_select_msisdn_my_own_number_free_text')
              : priceText(price)}
          </AppText>
        )}
      </View>
    </NumberCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: normalize(12) },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: normalize(70),
    borderRadius: normalize(20),
  },
  category: { marginStart: normalize(4), fontFamily: Gilroy.Extrabold, fontSize: normalize(12) },
  price: { fontFamily: Gilroy.Medium, fontSize: normalize(18), color: COLOR_WHITE },
  afterBadge: { marginStart: normalize(8) },
});
