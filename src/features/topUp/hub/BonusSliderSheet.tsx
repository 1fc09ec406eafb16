import { type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { needsSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { inDinars } from '@/services/format/prices';
import { useSlice } from '@/services/state/appState';
import { BORDER_COLOR, COLOR_BLACK, COLOR_TIME_SLOT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { framedLook } from '@/ui/sheets/looks';
import { SheetTitle } from '@/ui/sheets/parts';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';
import { AmountSlider } from '../AmountSlider';
import { bonusFor, type RechargeBonusTable } from '../state/rechargeBonus';

const USUAL_BONUSES = [
  { bound: 1000, wallet: 300, voucher: 250 },
  { bound: 10_000, wallet: 600, voucher: 500 },
  { bound: 15_000, wallet: 800, voucher: 750 },
].map(band => ({ ...band, label: `${band.bound / 1000}k`, isOpen: false, card: 0 }));

type Props = {
  table?: RechargeBonusTable;
  /** IQD for each step of the slider. */
  scale?: number;
};

/** Shows the wallet's and the vouchers' bonus for any amount. Each opening starts at the least. */
export const BonusSliderSheet = ({ ref, ...content }: Props & { ref?: Ref<SheetHandle> }) => (
  <Sheet
    ref={ref}
    name={strings('checkout_payment_options_page_title')}
    height={normalize(600)}
    openDuration={250}
    closeDuration={250}
    animationType="fade"
    closeOnDragDown
    dragFromTopOnly
    customStyles={framedLook}
  >
    <BonusSlider {...content} />
  </Sheet>
);

function BonusSlider({ table = USUAL_BONUSES, scale = 1000 }: Props) {
  const [position, setPosition] = useState(1);
  const { journeyType } = useSlice('journeyReducer');
  const amount = position === 1 ? 1000 : position * scale;
  const title = strings('checkout_payment_options_page_title');
  const { kivoBonus, voucherBonus } = images.svgImages;
  const wallet = {
    channel: 'wallet',
    Icon: kivoBonus,
    name: 'bottom_sheet_bonus_table_cash_container',
  } as const;
  const voucher = {
    channel: 'voucher',
    Icon: voucherBonus,
    name: 'bottom_sheet_bonus_table_voucher_container',
  } as const;
  const ways = needsSim(journeyType) ? [wallet] : [wallet, voucher];

  return (
    <View style={styles.content}>
      <SheetTitle>{title}</SheetTitle>
      <AmountSlider
        min={1}
        max={Math.max(1, Math.floor((table.at(-1)?.bound ?? 0) / 1000))}
        name={title}
        label={inDinars(amount)}
        onPosition={setPosition}
        style={styles.slider}
      />
      <ScrollView>
        {ways.map(({ channel, Icon, name }) => (
          <View key={channel} style={styles.way}>
            <Icon width={normalize(36)} height={normalize(36)} />
            <AppText style={[styles.strong, styles.name]}>{strings(name)}</AppText>
            <View style={styles.bonus}>
              <AppText style={styles.plain}>{strings('bottom_sheet_bonus')}</AppText>
              <AppText style={styles.strong}>{inDinars(bonusFor(table, amount, channel))}</AppText>
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, padding: normalize(24) },
  slider: { marginTop: normalize(30), marginBottom: normalize(60) },
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(14),
    marginBottom: normalize(14),
    padding: normalize(16),
    borderRadius: normalize(16),
    backgroundColor: COLOR_TIME_SLOT,
  },
  strong: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK },
  plain: { fontFamily: Gilroy.Medium },
  name: { flex: 1 },
  bonus: {
    alignItems: 'center',
    padding: normalize(10),
    borderRadius: normalize(10),
    borderWidth: 1,
    borderColor: BORDER_COLOR,
  },
});
