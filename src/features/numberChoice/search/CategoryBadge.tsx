import { StyleSheet, View } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { CATEGORY_TYPE } from '@/services/constants/products';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { getColor, getIcon, getName, getTextColor } from '@/ui/numbers/categories';
import { BRONZE, GOLD, SILVER } from '../state/numberRecord';

const priced: Partial<Record<number, string>> = {
  [SILVER]: CATEGORY_TYPE.SILVER,
  [BRONZE]: CATEGORY_TYPE.BRONZE,
  [GOLD]: CATEGORY_TYPE.GOLD,
};

type Props = { categoryId?: number; testID: string };

/** Crown and name of a priced category. A free number has none. */
export const CategoryBadge = ({ categoryId = 0, testID }: Props) => {
  const category = priced[categoryId];
  if (!category) return null;
  return (
    <View style={[styles.badge, { backgroundColor: getColor(category) }]}>
      {getIcon(category)}
      <AppText style={[styles.label, { color: getTextColor(category) }]} testID={testID}>
        {getName(category)}
      </AppText>
    </View>
  );
};

const styles = StyleSheet.create({
  badge: {
    minWidth: 70,
    minHeight: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 11,
    paddingHorizontal: 6,
    paddingBottom: isRTL() ? 3 : 0,
  },
  label: { fontFamily: Gilroy.Extrabold, fontSize: normalize(12) },
});
