import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetButton, SheetLink, SheetText } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { Figure, GreyBox } from './GreyBox';
import { type TradeAmounts, getBalancesAfter, getLabels, type Trade } from './trade';

type Props = {
  ref: Ref<SheetHandle>;
  trade: Trade;
  balances: TradeAmounts;
  confirm: () => void;
  cancel: () => void;
};

export function BottomSheetAssetExchangeConfirmation({ ref, trade, balances, confirm, cancel }: Props) {
  const { summary } = getLabels(trade);
  return (
    <BottomSheet ref={ref} name={summary}>
      <SheetText style={styles.summary}>{summary}</SheetText>
      <GreyBox title={strings('asset_exchange_after_exchange')}>
        <Figure>{getBalancesAfter(trade, balances)}</Figure>
        <SheetText style={styles.disclaimer}>{strings('asset_exchange_disclaimer')}</SheetText>
      </GreyBox>
      <SheetButton text={strings('asset_exchange_proceed')} onPress={confirm} testID="ConfirmButtonID" />
      <SheetLink text={strings('cancel')} onPress={cancel} style={styles.cancel} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  // The sheet is measured once, and a larger amount may need one more line.
  summary: {
    alignSelf: 'center',
    maxWidth: normalize(280),
    minHeight: normalize(70),
    marginVertical: normalize(12),
  },
  disclaimer: { fontFamily: Gilroy.Medium, fontSize: normalize(12) },
  cancel: { paddingTop: 0, paddingBottom: normalize(25) },
});
