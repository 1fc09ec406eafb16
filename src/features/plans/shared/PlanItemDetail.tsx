import { Pressable, StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { isPlanUnlimitedBasedOnDataValue, UNLIMITED_PLUS_DATA_VALUE } from '@/features/catalogue/state/plans';
import { isAppLangKurdish, isRTL, strings } from '@/i18n/locale';
import { DAYS_PER_MONTH } from '@/services/constants/products';
import { isIos } from '@/services/device/platform';
import { getDisplayPlanValidity, getPlanDataDisplay, inDinars } from '@/services/format/prices';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_NEW_BLACK, PLAN_ITEM_BG_COLOR, PRICE_SMS_BG_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable, usePressRoom } from '@/ui/AppTouchable';
import { GreenTickOk } from '@/ui/GreenTickOk';
import { OfferLayout } from './OfferLayout';
import { isOnlineOffer } from './onlineOffer';
import { OnlineOfferBadge } from './OnlineOfferBadge';

type Props = {
  componentData: PlanCombination;
  selectedItem?: PlanCombination | null;
  onItemSelected?: (plan: PlanCombination) => void;
  /** Gets the plan of this card. */
  onMoreInfoClicked?: (plan: PlanCombination) => void;
  journeyType?: string | null;
};

const { UnlimitedData, discountAddIcon: Plus } = images.svgImages;

/** For the carousel, which snaps from card to card. */
export const getPlanCardWidth = () => normalize(isAppLangKurdish() ? 200 : 175);

const DataValue = ({ data }: { data: string }) =>
  isPlanUnlimitedBasedOnDataValue(data) ? (
    <View {...setTestIdParams('unlimitedDataImgTestID')} style={styles.unlimited}>
      <UnlimitedData width={34} height={24} />
      {data === UNLIMITED_PLUS_DATA_VALUE && <Plus width={12} height={12} />}
    </View>
  ) : (
    <AppText style={styles.value} testID="planSelectionShortGBUnlimitedTextID">
      {getPlanDataDisplay(data)}
    </AppText>
  );

/** The card of one plan in a carousel. */
export function PlanItemDetail(props: Props) {
  const { componentData: plan, selectedItem, onItemSelected, onMoreInfoClicked, journeyType } = props;
  const isSelected = selectedItem?.combinationId === plan.combinationId;
  const select = () => onItemSelected?.(plan);
  const minutes = `${plan.voice} ${strings('plan_selection_mins')}`;
  const price = inDinars(plan.price);
  const validity = getDisplayPlanValidity(Number(plan.duration ?? DAYS_PER_MONTH)) ?? '';

  return (
    // A control cannot hold another: to a screen reader the amounts are the choice, beside "Offer details". They say
    // what the plan costs, too.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={select}
      pressRetentionOffset={usePressRoom()}
      style={[styles.whole, { width: getPlanCardWidth() }]}
    >
      <View style={styles.card}>
        <AppTouchable
          accessibilityRole="radio"
          aria-checked={isSelected}
          accessibilityLabel={[
            `${strings('plan_downgrade_screen_data')}: ${getPlanDataDisplay(plan.data)}`,
            `${strings('plan_selection_local_minutes')}: ${minutes}`,
            `${price} ${validity}`,
          ].join(', ')}
          activeOpacity={1}
          onPress={select}
          style={styles.amounts}
        >
          <View>
            <AppText style={styles.label}>{`${strings('plan_downgrade_screen_data')}:`}</AppText>
            <DataValue data={plan.data} />
          </View>
          <View>
            <AppText style={styles.label}>{`${strings('plan_selection_local_minutes')}:`}</AppText>
            <AppText style={styles.value} testID="planSelectionVoiceTextID">
              {minutes}
            </AppText>
          </View>
        </AppTouchable>
        <View style={styles.offers}>
          <OfferLayout
            smallIcons
            moreInfoVisible
            offerData={plan.offers}
            journeyType={journeyType}
            onMoreInfoClicked={() => onMoreInfoClicked?.(plan)}
          />
        </View>
        <View style={styles.priceBox}>
          <AppText style={styles.price} testID="planSelectionPriceTextID">
            {price}
          </AppText>
          <AppText style={styles.label} testID="planSelectionDurationTextID">
            {validity}
          </AppText>
        </View>
      </View>
      {isOnlineOffer(plan, journeyType) && <OnlineOfferBadge style={styles.badge} />}
      <View>
        <GreenTickOk highlightItem={isSelected} />
      </View>
    </Pressable>
  );
}

const CORNER = normalize(16);

const styles = StyleSheet.create({
  // The badge and the tick stand out over the card's edges.
  whole: { paddingTop: 11, paddingBottom: 18 },
  card: { paddingTop: normalize(22), borderRadius: CORNER, backgroundColor: PLAN_ITEM_BG_COLOR },
  amounts: { flexDirection: 'row', justifyContent: 'center', gap: normalize(15) },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(14) },
  value: {
    fontFamily: Gilroy.Extrabold,
    fontSize: normalize(isRTL() ? 15 : 18),
    lineHeight: 24,
    letterSpacing: isRTL() ? -0.3 : 0,
    color: COLOR_NEW_BLACK,
  },
  unlimited: { flexDirection: 'row' },
  offers: { marginVertical: normalize(10), marginHorizontal: normalize(10) },
  priceBox: {
    alignItems: 'center',
    paddingVertical: normalize(12),
    borderBottomLeftRadius: CORNER,
    borderBottomRightRadius: CORNER,
    backgroundColor: PRICE_SMS_BG_COLOR,
  },
  price: { fontFamily: Gilroy.Extrabold, fontSize: normalize(20), color: VIOLET_COLOR },
  badge: { position: 'absolute', top: 0, width: isIos ? '73%' : '75%', alignSelf: 'center' },
});
