import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderItem, StoredOrder } from '@/features/checkout/state/orderRecords';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { type Amount, inExactDinars } from '@/services/format/prices';
import {
  COLOR_BLACK,
  COLOR_MSISDN_GOLDEN,
  COLOR_MSISDN_SILVER,
  COLOR_MSISIDN_BRONZE,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { getName } from '@/ui/numbers/categories';

const badgeColors: Record<string, string> = {
  BRONZE: COLOR_MSISIDN_BRONZE,
  SILVER: COLOR_MSISDN_SILVER,
  GOLD: COLOR_MSISDN_GOLDEN,
};

const dinars = (amount?: Amount | null) => inExactDinars(amount ?? 0);
const deducted = (amount?: Amount | null) => dinars(-Math.max(0, Number(amount ?? 0)));
const priceOf = (item: OrderItem) => Number(item.finalPrice?.taxIncludedAmount ?? 0);

const Row = ({ label, value, isBold }: { label?: string | null; value?: string; isBold?: boolean }) => (
  <View style={styles.row}>
    <AppText style={[styles.text, styles.label, isBold && styles.bold]}>{label}</AppText>
    <AppText style={[styles.text, isBold && styles.bold]}>{value}</AppText>
  </View>
);

const Box = ({ title, amount, children }: { title: TextKey; amount: string; children: ReactNode }) => (
  <View style={styles.box}>
    <Row label={strings(title)} value={amount} isBold />
    {children}
  </View>
);

const Products = ({ title, items }: { title: TextKey; items: OrderItem[] }) =>
  items.length > 0 && (
    <Box title={title} amount={dinars(items.reduce((sum, item) => sum + priceOf(item), 0))}>
      {items.map((item, index) => (
        <Row key={index} label={item.productName} value={items.length > 1 ? dinars(priceOf(item)) : ''} />
      ))}
    </Box>
  );

const NumberBox = ({
  item: { productDescription: category = '', productValue, itemPrice },
}: {
  item: OrderItem;
}) => {
  const isFree = category === 'FREE';
  const amount = isFree ? strings('checkout_summary_sim_free_text') : dinars(itemPrice?.taxIncludedAmount);
  return (
    <Box title="checkout_summary_phone_number" amount={amount}>
      <View style={styles.row}>
        <AppText style={styles.text}>{getFormattedMSISDNWithSpaceOnly(productValue) ?? productValue}</AppText>
        {!isFree && (
          <AppText style={[styles.text, styles.badge, { backgroundColor: badgeColors[category] }]}>
            {strings('onboarding_select_msisdn_my_own_number_search_vip_text')} {getName(category)}
          </AppText>
        )}
      </View>
    </Box>
  );
};

export function OrderSummary({ order, serviceCharge }: { order: StoredOrder; serviceCharge?: number }) {
  const items = order.orderItems ?? [];
  const number = items.find(({ productName }) => productName === 'MSISDN');
  const described = (kind: string) => items.filter(({ productDescription }) => productDescription === kind);
  // The order keeps its discount under this name.
  const discount = order.orderTotalPrice?.find(({ name }) => name === 'TAX')?.dutyFreeAmount;
  const due = Number(order.finalPrice ?? 0) - Number(order.paidAmount ?? 0);

  return (
    <>
      {number && <NumberBox item={number} />}
      <Products title="checkout_summary_your_plan" items={described('PLAN').slice(0, 1)} />
      <Products title="checkout_summary_add-ons" items={described('ADD_ON')} />
      <Products
        title="registration_completed_order_summary_your_topup_text"
        items={described('TOP_UP').slice(0, 1)}
      />
      <View style={styles.box}>
        <Row
          label={strings('registration_completed_order_summary_discount_text')}
          value={deducted(discount)}
        />
        <Row
          label={strings('registration_completed_order_summary_service_charge_text')}
          value={dinars(serviceCharge)}
        />
        <Row
          label={strings('registration_completed_order_summary_paid_amt_text')}
          value={deducted(order.paidAmount)}
        />
      </View>
      <View style={[styles.box, styles.total]}>
        <Row
          label={strings('registration_completed_order_summary_total_amt_text')}
          value={dinars(due)}
          isBold
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  box: { gap: normalize(10), padding: normalize(16), borderRadius: 10, backgroundColor: COLOR_WHITE },
  total: { backgroundColor: COLOR_YELLOWISH_GREEN },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: normalize(12) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'left' },
  label: { flexShrink: 1 },
  bold: { fontFamily: Gilroy.Bold },
  badge: { overflow: 'hidden', paddingVertical: 3, paddingHorizontal: 10, borderRadius: 10 },
});
