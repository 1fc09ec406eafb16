import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { DAYS_PER_MONTH } from '@/services/constants/products';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { inExactDinars } from '@/services/format/prices';
import { hideSensitiveViewInUXCam } from '@/services/sessionRecording';
import {
  COLOR_BLACK,
  COLOR_MSISDN_GOLDEN,
  COLOR_MSISDN_SILVER,
  COLOR_MSISIDN_BRONZE,
  COLOR_WHITE,
  VAT_BG_COLOR_CS_V2,
  VIOLET_COLOR_V2,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { LeftToRight } from '@/ui/LeftToRight';
import { linesOf, planDescription } from '../order/cartLines';
import type { Cart, CartItem } from '../state/cart';
import type { CheckoutSummaryResponse } from '../state/summary';
import { amountDue, simTexts } from './amounts';
import { OffersBox } from './OffersBox';
import { Card } from './parts';

const { accountCreationNumber, accountCreationPlan, accountCreationAddons, YourPlan } = images.svgImages;

const FREE_NUMBER = 1;
const tiers: Record<number, { name: TextKey; color: string } | undefined> = {
  2: { name: 'silver_text', color: COLOR_MSISDN_SILVER },
  3: { name: 'bronze_text', color: COLOR_MSISIDN_BRONZE },
  4: { name: 'gold_text', color: COLOR_MSISDN_GOLDEN },
};

type BlockProps = {
  Icon: Drawing;
  title: TextKey;
  price: string;
  titleID?: string;
  priceID?: string;
  isSolid?: boolean;
  children?: ReactNode;
};

const Block = ({ Icon, title, price, titleID, priceID, isSolid, children }: BlockProps) => (
  <View style={styles.block}>
    <Icon width={normalize(28)} height={normalize(28)} />
    <View style={styles.blockBody}>
      <View style={styles.row}>
        <AppText style={[styles.heading, styles.start]} testID={titleID}>
          {strings(title)}
        </AppText>
        <AppText style={styles.heading} testID={priceID}>
          {price}
        </AppText>
      </View>
      <Svg width="100%" height={2}>
        <Line
          x1={0}
          y1={1}
          x2="100%"
          y2={1}
          stroke={VIOLET_COLOR_V2}
          strokeWidth={0.8}
          strokeDasharray={isSolid ? undefined : '3 3'}
        />
      </Svg>
      {children}
    </View>
  </View>
);

const NumberBlock = ({ item }: { item: CartItem }) => {
  const category = Number(item.productDetail?.category);
  const tier = tiers[category];
  const isFree = category === FREE_NUMBER;
  return (
    <Block
      Icon={accountCreationNumber}
      title="checkout_summary_phone_number"
      price={
        isFree ? strings('onboarding_select_msisdn_my_own_number_free_text') : inExactDinars(item.priceMrp)
      }
      priceID="checkoutNumCategoryTextId"
    >
      <View style={styles.row}>
        <LeftToRight ref={hideSensitiveViewInUXCam}>
          <AppText style={[styles.detail, styles.number]} testID="checkoutMsisdnTextId">
            {getFormattedMSISDNWithSpaceOnly(item.productDetail?.msisdnNumber?.toString())}
          </AppText>
        </LeftToRight>
        {!isFree && (
          <View style={[styles.pill, { backgroundColor: tier?.color }]}>
            <AppText style={styles.pillText} testID="checkoutMsisdnCategoryTextId">
              {strings('onboarding_select_msisdn_my_own_number_search_vip_text')}
              {tier && ` ${strings(tier.name)}`}
            </AppText>
          </View>
        )}
      </View>
    </Block>
  );
};

const PlanBlock = ({ item }: { item: CartItem | undefined }) => (
  <Block
    Icon={YourPlan}
    title="checkout_summary_your_plan"
    price={inExactDinars(item?.priceMrp)}
    priceID="checkoutPlanCostTextId"
  >
    <View style={styles.plan}>
      <AppText style={styles.detail} testID="checkoutPlanDetailsTextId">
        {item && planDescription(item)}
      </AppText>
      {!!item?.productDetail?.isLongTermPlan && (
        <>
          <AppText style={styles.detail} testID="checkoutPlanDetailsTextIdX">
            x
          </AppText>
          <AppText style={styles.detail} testID="checkoutPlanDetailsTextIdMonth">
            {Math.trunc(Number(item.productDetail.duration) / DAYS_PER_MONTH)} {strings('only_months')}
          </AppText>
        </>
      )}
    </View>
  </Block>
);

const AddOnsBlock = ({ items }: { items: CartItem[] }) => (
  <Block
    Icon={accountCreationAddons}
    title="checkout_summary_add-ons"
    price={inExactDinars(items.reduce((sum, { priceMrp }) => sum + Number(priceMrp ?? 0), 0))}
    priceID="checkoutAddonCostTextId"
    isSolid
  >
    {items.map(({ productDetail, finalPrice }, index) => (
      <View key={index} style={styles.row}>
        <AppText style={[styles.detail, styles.start]}>{productDetail?.planName}</AppText>
        {items.length > 1 && <AppText style={styles.detail}>{inExactDinars(finalPrice)}</AppText>}
      </View>
    ))}
  </Block>
);

const Totals = ({ cart }: { cart: Cart }) => (
  <View style={styles.totals}>
    <View style={styles.row}>
      <AppText style={styles.vat} testID="checkoutVATTextId">
        {strings('checkout_summary_vat_text')}
      </AppText>
      <AppText style={styles.vat} testID="checkoutVATAmtTextId">
        {inExactDinars(cart.totalTax ?? 0)}
      </AppText>
    </View>
    <View style={styles.divider} />
    <View style={styles.row}>
      <AppText style={[styles.total, styles.start]} testID="checkoutTotalTextId">
        {strings('checkout_summary_total')}
      </AppText>
      <AppText style={styles.total} testID="checkoutTotalAmtTextId">
        {inExactDinars(amountDue(cart))}
      </AppText>
    </View>
  </View>
);

type Props = { summary: CheckoutSummaryResponse; journeyType: string; children: ReactNode };

/** What is ordered and what it costs. Its children stand between the two. */
export function OrderCard({ summary, journeyType, children }: Props) {
  const cart = summary.cartDTO ?? {};
  const { numberItem, planItem, simItem, addOnItems, topUpArray } = linesOf(cart);
  const sim = simTexts(simItem, journeyType, summary.deliveryType);
  return (
    <Card>
      <View style={styles.blocks}>
        {numberItem && <NumberBlock item={numberItem} />}
        <PlanBlock item={planItem} />
        <OffersBox allowances={planItem?.productDetail?.offers} journeyType={journeyType} />
        <Block
          Icon={accountCreationPlan}
          title="checkout_summary_your_sim_text"
          price={sim.price}
          titleID="yourSimTextTestId"
          priceID="simPriceTestId"
        >
          <AppText style={styles.detail}>{sim.type}</AppText>
        </Block>
        {addOnItems.length > 0 && <AddOnsBlock items={addOnItems} />}
        {topUpArray.length > 0 && (
          <Block
            Icon={accountCreationAddons}
            title="checkout_summary_top_up"
            price={inExactDinars(topUpArray[0].priceMrp)}
          />
        )}
        {children}
      </View>
      <Totals cart={cart} />
    </Card>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: normalize(18), padding: normalize(16) },
  block: { flexDirection: 'row', gap: normalize(12) },
  blockBody: { flex: 1, gap: normalize(8) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: normalize(10) },
  start: { flex: 1 },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(17), color: VIOLET_COLOR_V2 },
  detail: { fontFamily: Gilroy.Medium, fontSize: normalize(15), color: VIOLET_COLOR_V2 },
  number: { writingDirection: 'ltr' },
  pill: { paddingVertical: 3, paddingHorizontal: normalize(12), borderRadius: normalize(14) },
  pillText: { fontFamily: Gilroy.Bold, fontSize: normalize(13), color: COLOR_BLACK },
  plan: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 5 },
  totals: { gap: normalize(10), padding: normalize(16), backgroundColor: VAT_BG_COLOR_CS_V2 },
  divider: { height: 1, opacity: 0.3, backgroundColor: COLOR_WHITE },
  vat: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: COLOR_WHITE },
  total: { fontFamily: Gilroy.Bold, fontSize: normalize(20), color: COLOR_WHITE },
});
