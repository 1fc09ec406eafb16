import type { ReactNode, Ref } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { formate } from '@/services/format/formate';
import { inDinars } from '@/services/format/prices';
import { COLOR_BLACK, COLOR_PURPLE, COLOR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { CardSheet } from '@/ui/sheets/CardSheet';
import { SheetButton, SheetText, SheetTitle } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { TransferMode } from './allowances';

type Handled = { ref?: Ref<SheetHandle> };
type OfMode = Handled & { mode: TransferMode };
type CardProps = Handled & {
  name: string;
  /** In points of the design. */
  heights: [ios: number, android: number];
  onClose?: () => void;
  children: ReactNode;
};

function Card({ heights: [ios, android], children, ...sheet }: CardProps) {
  const height = isIos ? ios : android;
  return (
    <CardSheet {...sheet} height={normalize(height)} cardStyle={{ height: normalize(height - 40) }}>
      <View style={styles.content}>{children}</View>
    </CardSheet>
  );
}

type SummaryProps = OfMode & {
  /** In IQD, or in tenths of a GB. */
  amount: number;
  /** The receiver's name or number. */
  number?: string;
  serviceFee: number;
  onConfirm: () => void;
  onCancel: () => void;
};

/** Neither button closes it by itself. */
export function TransferSummarySheet({
  ref,
  mode,
  amount,
  number,
  serviceFee,
  onConfirm,
  onCancel,
}: SummaryProps) {
  const isCredit = mode === 'credit';
  const title = strings(`${mode}_transfer_summary_title`);
  const { cod, dataTransferIcon, rightTransferArrow: Arrow } = images.svgImages;
  const Picture = isCredit ? cod : dataTransferIcon;
  return (
    <Card ref={ref} name={title} heights={isCredit ? [360, 340] : [345, 325]}>
      <SheetTitle style={styles.title} testID="TransferTitleTextID">
        {title}
      </SheetTitle>
      <View style={styles.gift}>
        <Picture width={normalize(31)} height={normalize(31)} />
        <AppText style={styles.party} testID="TransferCreditUnitID">
          {isCredit ? inDinars(amount) : `${amount / 10}${strings('data_transfer_summary_data_unit')}`}
        </AppText>
        <View style={isRTL() && styles.mirrored}>
          <Arrow />
        </View>
        <AppText style={[styles.party, styles.receiver]} numberOfLines={2} testID="TransferNumberID">
          {number}
        </AppText>
      </View>
      {isCredit && serviceFee > 0 && (
        <SheetText style={styles.charge} testID="TransferChargesID">
          {formate(strings('data_transfer_summary_charge'), serviceFee)}
        </SheetText>
      )}
      <SheetButton
        text={strings('data_transfer_summary_confirm')}
        style={styles.confirm}
        onPress={onConfirm}
        testID="TransferConfirmButton"
      />
      <AppTouchable style={styles.cancel} onPress={onCancel} testID="TransferCancelID">
        <SheetText style={styles.cancelText} testID="TransferCancelTextID">
          {strings('data_transfer_summary_cancel')}
        </SheetText>
      </AppTouchable>
    </Card>
  );
}

export const rulesTitle = (mode: TransferMode) =>
  strings(
    mode === 'credit' ? 'bottom_sheet_credit_transfer_details_title' : 'bottom_sheet_transfer_details_title',
  );

const rulesOf = (mode: TransferMode, serviceFee: number) =>
  mode === 'data'
    ? ([1, 2, 3, 4, 5] as const).map(rule => strings(`data_transfer_rules_point${rule}`))
    : ([1, 2, 3, serviceFee > 0 ? 5 : 4] as const).map(rule =>
        formate(strings(`credit_transfer_rule${rule}`), serviceFee),
      );

export function TransferRulesSheet({ ref, mode, serviceFee }: OfMode & { serviceFee: number }) {
  const Bullet = images.svgImages.upButton;
  return (
    <Card ref={ref} name={rulesTitle(mode)} heights={mode === 'credit' ? [360, 320] : [400, 350]}>
      <SheetTitle style={styles.title} testID="bttmshtTransferDetailsTitleID">
        {rulesTitle(mode)}
      </SheetTitle>
      {rulesOf(mode, serviceFee).map(rule => (
        <View key={rule} style={styles.rule}>
          <View style={{ transform: [{ rotate: isRTL() ? '-90deg' : '90deg' }] }}>
            <Bullet width={normalize(40)} height={normalize(40)} color={COLOR_BLACK} />
          </View>
          <AppText style={styles.ruleText} testID="bttmshtTransferDetailsItemID">
            {rule}
          </AppText>
        </View>
      ))}
    </Card>
  );
}

export const TransferErrorSheet = ({ ref, errorMessage }: Handled & { errorMessage: string }) => (
  <Card ref={ref} name={errorMessage} heights={[260, 240]}>
    <Image source={images.iconCross} style={styles.cross} />
    <SheetText style={styles.message} testID="bttmshtTransferErrorID">
      {errorMessage}
    </SheetText>
  </Card>
);

export function TransferLimitSheet({ mode, date, ...sheet }: OfMode & { date: string; onClose: () => void }) {
  const text = strings(
    mode === 'credit' ? 'bottom_sheet_transfer_limit_error' : 'bottom_sheet_data_transfer_limit_error',
  );
  return (
    <Card {...sheet} name={text} heights={[330, 300]}>
      <Image source={images.iconCross} style={styles.cross} />
      <SheetText style={styles.message}>{text}</SheetText>
      <SheetTitle style={styles.date}>{date}</SheetTitle>
    </Card>
  );
}

const styles = StyleSheet.create({
  // The card leaves more room under its handle than these sheets have.
  content: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', marginTop: -normalize(20) },
  title: { marginBottom: normalize(8), fontSize: normalize(18) },
  gift: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(8),
    marginTop: normalize(10),
  },
  party: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK },
  receiver: { flexShrink: 1 },
  mirrored: { transform: [{ scaleX: -1 }] },
  charge: { marginTop: normalize(12), fontFamily: Gilroy.Medium, fontSize: normalize(14), color: COLOR_TEXT },
  confirm: { marginTop: normalize(22), marginBottom: normalize(6) },
  cancel: { paddingVertical: normalize(10) },
  cancelText: { fontSize: normalize(16), color: COLOR_PURPLE },
  rule: { flexDirection: 'row', alignItems: 'center' },
  ruleText: {
    flex: 1,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(14),
    color: COLOR_BLACK,
    textAlign: 'left',
  },
  cross: { alignSelf: 'center', width: normalize(73), height: normalize(73) },
  message: { marginTop: normalize(14), fontSize: normalize(16) },
  date: { marginTop: normalize(6), fontSize: normalize(16) },
});
