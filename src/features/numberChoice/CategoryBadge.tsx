import { StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { CATEGORY_TYPE } from '@/services/constants/products';
import {
  COLOR_MSISDN_GOLDEN,
  COLOR_MSISDN_SILVER,
  COLOR_MSISIDN_BRONZE,
  COLOR_TEXT_ON_BRONZE,
  COLOR_TEXT_ON_GOLD,
  COLOR_TEXT_ON_SILVER,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { getIcon } from '@/ui/numbers/categories';
import { BRONZE, GOLD, SILVER } from './numberRecord';

const looks = {
  [SILVER]: {
    category: CATEGORY_TYPE.SILVER,
    text: 'onboarding_select_msisdn_my_own_number_search_silver_locale_text',
    ground: COLOR_MSISDN_SILVER,
    color: COLOR_TEXT_ON_SILVER,
  },
  [BRONZE]: {
    category: CATEGORY_TYPE.BRONZE,
    text: 'onboarding_select_msisdn_my_own_number_search_bronze_locale_text',
    ground: COLOR_MSISIDN_BRONZE,
    color: COLOR_TEXT_ON_BRONZE,
  },
  [GOLD]: {
    category: CATEGORY_TYPE.GOLD,
    text: 'onboarding_select_msisdn_my_own_number_search_gold_locale_text',
    ground: COLOR_MSISDN_GOLDEN,
    color: COLOR_TEXT_ON_GOLD,
  },
} as const;

type Props = { categoryId?: number; testID: string };

/** Crown and name of a priced category. A free number has none. */
export const CategoryBadge = ({ categoryId, testID }: Props) => {
  const look = looks[categoryId as keyof typeof looks];
  if (!look) return null;
  return (
    <View style={[styles.badge, { backgroundColor: look.ground }]}>
      {getIcon(look.category)}
      <AppText style={[styles.label, { color: look.color }]} testID={testID}>
        {strings(look.text)}
      </AppText>
    </View>
  );
};

const styles = StyleSheet.create({
  badge: {
    width: 70,
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 11,
    paddingBottom: isRTL() ? 3 : 0,
  },
  label: { fontFamily: Gilroy.Extrabold, fontSize: normalize(12) },
});
