import { Pressable, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { WEEKLY_TRIAL_PLAN_COMBINATION_ID } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { belowZero, getGBfromMB } from '@/services/format/prices';
import { COLOR_GREY, COLOR_WHITE, DUE_BALACE_BG, VIOLET_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { linesOf } from '../order/cartLines';
import { codeKinds } from '../shared/codeKinds';
import type { Cart, CartReward } from '../state/cart';
import type { CodeKind } from '../state/promotionCart';
import type { Codes } from './useCodes';

const { discountAddIcon, discountRemoveIcon, RemovePromoGrey, checkoutSummary } = images.svgImages;
const { DisableCode, wific, callc, walletc } = checkoutSummary;

const promoDiscountText = ({ couponCode, couponReward, discount }: Cart) => {
  const amount = Number(discount);
  if (!couponCode || couponReward || !(amount >= 0)) return '';
  return formate(strings('checkout_summary_iqd_discount'), amount && belowZero(amount));
};

const CodeRow = ({ kind, note, codes }: { kind: CodeKind; note: string; codes: Codes }) => {
  const { field, other, title, invitation, removeTitle, ids } = codeKinds[kind];
  const code = codes.cart?.[field];
  const isLocked = codes.isLocked || Boolean(codes.cart?.[codeKinds[other].field]);
  const [Active, Grey] = code ? [discountRemoveIcon, RemovePromoGrey] : [discountAddIcon, DisableCode];
  const Icon = isLocked ? Grey : Active;
  const touch = {
    disabled: code ? codes.isLocked : isLocked,
    onPress: () => (code ? codes.askToRemove(kind) : codes.openEntry(kind)),
  };
  return (
    <View style={styles.section}>
      <AppText style={styles.label} testID={ids.title}>
        {strings(title)}
      </AppText>
      <Pressable accessible={false} tabIndex={-1} {...touch} style={styles.row}>
        <AppText style={styles.code} testID={ids.code}>
          {code || strings(invitation)}
        </AppText>
        {!!note && (
          <AppText style={styles.note} testID={ids.note}>
            {note}
          </AppText>
        )}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={strings(code ? removeTitle : invitation)}
          {...touch}
          hitSlop={code ? 50 : 12}
          testID={code ? ids.remove : ids.add}
        >
          <Icon width={24} height={24} />
        </Pressable>
      </Pressable>
    </View>
  );
};

const RewardBubble = ({ reward: { addData, addVoice, addCredit } }: { reward: CartReward }) => {
  const gifts = (
    [
      [addData && getGBfromMB(addData), wific, 'checkout_summary_gb_discount', 'promoRewardTextAddData'],
      [addVoice, callc, 'mins_balance', 'promoRewardTextAddVoice'],
      [addCredit, walletc, 'checkout_summary_iqd_discount', 'promoRewardTextAddCredit'],
    ] as const
  ).filter(([amount]) => amount);
  if (!gifts.length) return null;
  return (
    <View>
      <View style={styles.triangle} />
      <View style={styles.bubble}>
        <AppText style={styles.giftText}>{strings('you_got')}</AppText>
        <View style={styles.gifts}>
          {gifts.map(([amount, Icon, text, testID]) => (
            <View key={testID} style={styles.gift}>
              <Icon width={16} height={16} color={COLOR_WHITE} />
              <AppText style={styles.giftText} testID={testID}>
                {formate(strings(text), String(amount))}
              </AppText>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
};

export function CodeRows({ codes }: { codes: Codes }) {
  const cart = codes.cart ?? {};
  const isWeeklyTrialPlan =
    String(linesOf(cart).planItem?.productDetail?.combinationId) === WEEKLY_TRIAL_PLAN_COMBINATION_ID;
  return (
    <View>
      <AppText style={styles.title}>{strings('checkout_summary_code_title')}</AppText>
      {!isWeeklyTrialPlan && (
        <>
          <CodeRow kind="promo" note={promoDiscountText(cart)} codes={codes} />
          {Number(cart.discount) === 0 && cart.couponReward && <RewardBubble reward={cart.couponReward} />}
          <CodeRow
            kind="referral"
            note={cart.promoCode ? strings('referral_code_success_msg') : ''}
            codes={codes}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: VIOLET_COLOR_V2 },
  section: { gap: normalize(8), marginTop: normalize(14) },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(15), color: VIOLET_COLOR_V2 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(10),
    padding: normalize(12),
    borderWidth: 1,
    borderColor: DUE_BALACE_BG,
    borderRadius: 6,
  },
  code: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_GREY },
  note: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: VIOLET_COLOR },
  triangle: {
    width: 0,
    marginStart: normalize(24),
    borderWidth: 8,
    borderTopWidth: 2,
    borderColor: 'transparent',
    borderBottomColor: VIOLET_COLOR,
  },
  bubble: { gap: normalize(8), padding: normalize(12), borderRadius: 6, backgroundColor: VIOLET_COLOR },
  gifts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: normalize(16) },
  gift: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  giftText: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: COLOR_WHITE },
});
