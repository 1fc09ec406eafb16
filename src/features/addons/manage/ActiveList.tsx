import { ScrollView, StyleSheet, View } from 'react-native';
import { AllowanceRow } from '@/features/home/shared/AllowanceRow';
import {
  type ActiveAddon,
  type ActiveAddonGroup,
  needAddonProgressInfo,
} from '@/features/line/state/activeAddons';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getDataValueInMBorGBText, getProgressWithGoodConsumed } from '@/services/format/prices';
import { COLOR_TEXT, HOME_AUTO_RENEW_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { foldStyles } from '../list/FoldHeader';
import { AllowanceKind } from '../shared/AllowanceKind';
import { isDailyAddOn, type Section } from '../state/offers';
import type { HeldAddons } from './heldAddons';
import { getBalanceText, mapPriceWithMainPlanExpiry, mapPriceWithMainPlanExpiryDailyAddOn } from './texts';

type Props = { held: HeldAddons; sections: Section[]; planExpiryDate?: string };

/** The add-ons that run on the line, with what is left of them. */
export function ActiveList({ held, sections, planExpiryDate }: Props) {
  const priceText = ({ OfferType, parentCatalogItemId: id }: ActiveAddon) =>
    isDailyAddOn(OfferType)
      ? mapPriceWithMainPlanExpiryDailyAddOn(id, sections)
      : mapPriceWithMainPlanExpiry(id, sections, planExpiryDate);
  const cells = [
    ...held.addOns.map(addon => <AddOnCell key="addon" addon={addon} price={priceText(addon)} />),
    ...held.intlAddonMappingArray
      .filter(({ data }) => data.every(({ status }) => status === 'active'))
      .map(group => <IntlRoamAddonCell key="group" group={group} />),
  ];
  return (
    <ScrollView
      bounces={false}
      style={[foldStyles.body, styles.list]}
      contentContainerStyle={foldStyles.content}
    >
      {cells.map((cell, index) => (
        <View key={index} style={index > 0 && styles.belowDivider}>
          {cell}
        </View>
      ))}
    </ScrollView>
  );
}

// What renews by itself has no end time.
const endOf = ({ endTime, expiryDate }: ActiveAddon) => endTime || expiryDate;

function AddOnCell({ addon, price }: { addon: ActiveAddon; price: string }) {
  const { consumed = 0, total = 0 } = addon;
  const hasAmount = needAddonProgressInfo(addon);
  const amounts = [Number(total) - Number(consumed), total].map(getDataValueInMBorGBText);
  return (
    <>
      <View style={styles.heading}>
        <AppText style={styles.name} testID="manageAddonPlanNameTextID">
          {addon.planName}
        </AppText>
        <AppText style={styles.price} testID="manageAddonPlanPriceTextID">
          {price}
        </AppText>
      </View>
      <AllowanceRow
        share={hasAmount ? getProgressWithGoodConsumed(consumed, total) : 100}
        expiryDate={endOf(addon)}
        expiryTestId="manageAddonPlanExpiryDateTextID"
        balance={hasAmount ? formate(strings('balance_data'), ...amounts) : undefined}
        balanceTestId="manageAddonBalanceDataTextID"
      />
    </>
  );
}

const IntlRoamAddonCell = ({ group }: { group: ActiveAddonGroup }) => (
  <>
    <AppText style={styles.name} testID="manageAddonIntlPlanNameTextID">
      {group.planName}
    </AppText>
    {group.data.map((line, index) => (
      <View key={index} style={styles.allowance}>
        <AllowanceKind className={line.className} testID="manageAddonClassNameTextID" />
        <AllowanceRow
          share={getProgressWithGoodConsumed(line.consumed ?? 0, line.total ?? 0)}
          expiryDate={endOf(line)}
          expiryTestId="manageAddonPlanExpiryDate2TextID"
          balance={getBalanceText(line.className, line.consumed, line.total)}
          balanceTestId="manageAddonBalanceTextID"
        />
      </View>
    ))}
  </>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  belowDivider: {
    marginTop: 4,
    paddingTop: normalize(14),
    borderTopWidth: 2,
    borderTopColor: HOME_AUTO_RENEW_BG_COLOR,
  },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: normalize(10),
    marginBottom: normalize(10),
  },
  name: { flexShrink: 1, fontFamily: Gilroy.Bold, fontSize: normalize(18) },
  price: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_TEXT },
  allowance: { marginTop: normalize(12) },
});
