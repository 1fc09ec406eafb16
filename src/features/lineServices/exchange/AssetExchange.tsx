import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { ASSET_EXCHANGE_YELLOW_COLOR, COLOR_BLACK, COLOR_WHITE, ERROR_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { inPicture } from '@/ui/screenHeight';
import { InAppPage } from '@/ui/screens/InAppPage';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { getExchangeSuccessText } from '../state/assetExchange';
import { AmountRow } from './AmountRow';
import { BottomSheetAssetExchangeConfirmation } from './BottomSheetAssetExchangeConfirmation';
import { CustomRadioButton } from './CustomRadioButton';
import { Figure, GreyBox } from './GreyBox';
import { type TradeAmounts, getLabels, isOpen, isWorthwhile, STEPS } from './trade';
import { useAssetExchange } from './useAssetExchange';

const { assetExchange: Picture } = images.svgImages;

const DIRECTIONS = {
  VOICE: {
    button: 'asset_exchange_voice_to_data_button',
    limit: 'asset_exchange_you_have_reached_voice_limit',
  },
  DATA: {
    button: 'asset_exchange_data_to_voice_button',
    limit: 'asset_exchange_you_have_reached_data_limit',
  },
} as const;

/** Trades data of the plan for minutes, or minutes for data. */
export function AssetExchange() {
  const screen = useAssetExchange();
  const { trade, maxima, balances, exchanged, isLoading, slider, successSheet, errorSheet } = screen;
  const summarySheet = useRef<SheetHandle>(null);
  const labels = getLabels(trade);
  const maximum = maxima[trade.exchangeType];

  const confirm = () => {
    summarySheet.current?.close();
    screen.exchange();
  };

  return (
    <InAppPage title={strings('asset_exchange_page_title')} isBusy={isLoading || screen.isExchanging}>
      {!isLoading && !screen.areLimitsKnown && <GenericErrorRetryView onRetry={screen.reloadLimits} />}
      {screen.areLimitsKnown && (
        <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
          <View style={styles.card}>
            <Picture width={inPicture(200)} height={inPicture(163)} style={styles.picture} />
            <Balances balances={balances} expiry={screen.assetExchangeExpiry} />
            <AppText style={styles.label}>{strings('asset_exchange_buttons_label')}</AppText>
            <View role="radiogroup" style={styles.directions}>
              {(['VOICE', 'DATA'] as const).map(direction => (
                <CustomRadioButton
                  key={direction}
                  text={strings(DIRECTIONS[direction].button)}
                  isActive={direction === trade.exchangeType}
                  disabled={!isOpen(direction, maxima)}
                  onPress={() => screen.chooseDirection(direction)}
                />
              ))}
            </View>
            <AmountRow
              slider={slider}
              step={STEPS[trade.exchangeType]}
              maximum={maximum}
              label={labels.given}
              onChange={screen.onChangeAmountValue}
            />
            <AppText role="alert" style={styles.warning}>
              {trade.selectedAmount >= maximum
                ? formate(strings(DIRECTIONS[trade.exchangeType].limit), screen.periodLimit)
                : ''}
            </AppText>
            <GreyBox title={strings('asset_exchange_you_will_receive')}>
              <Figure>{labels.received}</Figure>
            </GreyBox>
            <Button
              text={strings('Next')}
              isActive={isWorthwhile(trade)}
              onPress={() => summarySheet.current?.open()}
              style={styles.next}
              testID="AssetExchangeNextButtonID"
            />
          </View>
        </ScrollView>
      )}
      <BottomSheetAssetExchangeConfirmation
        ref={summarySheet}
        trade={trade}
        balances={balances}
        confirm={confirm}
        cancel={() => summarySheet.current?.close()}
      />
      <PaymentSuccessBottomSheet
        ref={successSheet}
        message={exchanged && getExchangeSuccessText(exchanged)}
        onClose={screen.leave}
        showConfetti
        showDismissButton
      />
      <ErrorBottomSheet
        ref={errorSheet}
        message={strings(
          screen.isUnconfirmed ? 'asset_exchange_unconfirmed' : 'asset_exchange_technical_difficulty',
        )}
        onClose={screen.leave}
      />
    </InAppPage>
  );
}

function Balances({ balances, expiry }: { balances: TradeAmounts; expiry: string }) {
  const size = { fontSize: normalize(isRTL() ? 12 : 18) };
  return (
    <GreyBox title={strings('asset_exchange_your_available_balance')}>
      <View style={styles.balances}>
        <Figure style={size}>
          {formate(strings('asset_exchange_available_data'), balances.DATA.toFixed(2))}
        </Figure>
        <Figure style={size}>{formate(strings('asset_exchange_available_voice'), balances.VOICE)}</Figure>
      </View>
      <AppText style={[styles.expiry, { fontSize: normalize(isRTL() ? 10 : 14) }]}>{expiry}</AppText>
    </GreyBox>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: normalize(18),
    marginBottom: TOP_UP_BUTTON_ROOM,
    padding: normalize(16),
    borderRadius: normalize(15),
    backgroundColor: COLOR_WHITE,
  },
  picture: { alignSelf: 'center', marginBottom: normalize(10) },
  balances: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'stretch', justifyContent: 'space-around' },
  expiry: { fontFamily: Gilroy.Semibold, color: ASSET_EXCHANGE_YELLOW_COLOR },
  label: {
    marginVertical: normalize(12),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    textAlign: 'left',
  },
  directions: { flexDirection: 'row', gap: normalize(10) },
  warning: {
    minHeight: normalize(34),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(12),
    color: ERROR_COLOR_V2,
    textAlign: 'center',
  },
  next: { width: '100%' },
});
