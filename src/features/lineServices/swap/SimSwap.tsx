import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { lackingFor, useSpendable } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { SIM_SWAP_PHASE } from '@/services/constants/products';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { extraImages } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { useLoad } from '@/ui/hooks/useRequest';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { InAppPage } from '@/ui/screens/InAppPage';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { actionSetSimSwapPhase, fetchSimSwap } from '../state/simSwap';
import { SimSwapLeaveSheet, SimSwapPaymentSuccessView, SimSwapTopUpSheet } from './sheets';
import { InformationStep, PasswordStep, PaymentStep } from './steps';
import { simPriceOf, type SwapOrder } from './swapOrder';
import { useSwapOrder } from './useSwapOrder';
import { useSwapSteps } from './useSwapSteps';

const { SimCard } = extraImages;

const NOT_STARTED = {
  phase: SIM_SWAP_PHASE.ELIGIBLE_FOR_SIM_SWAP,
  phaseName: 'Sim swap process not started',
};

/** The chosen kind of SIM, and its price once this visit has read the list. */
function useCalculateSimSwapPrice() {
  const { simSwapData } = useSlice('simSwapPriceReducer');
  const { chooseYourSimTypeSelectedSimOption: kind } = useSlice('chooseYourSimTypeReducer');
  // A failure empties the list.
  const load = useLoad(fetchSimSwap, { onError: () => {} });
  const simSwapTotalAmount = load.isBusy ? undefined : simPriceOf(kind, simSwapData);
  return { ...load, kind, simSwapTotalAmount, hasAny: simSwapData.length > 0 };
}

/** Orders a new SIM card for the line. The screen stays while address, time and top-up are settled on others. */
export function SimSwap({ navigation }: ScreenProps<'SIM_SWAP'>) {
  const steps = useSwapSteps();
  const { successSheet, errorSheet, ...order } = useSwapOrder();
  const { kind, simSwapTotalAmount: price, ...prices } = useCalculateSimSwapPrice();
  const balance = useSpendable();
  const leaveSheet = useRef<SheetHandle>(null);
  const topUpSheet = useRef<SheetHandle>(null);

  const { step, flags } = steps;
  const mayChoose = step === 'information' && flags?.areEsimsOffered && prices.hasAny;
  const isPriceMissing = flags && !prices.isBusy && price === undefined && !mayChoose;

  const paidBy = (paymentMode: SwapOrder['paymentMode'], go: (order: SwapOrder) => void) => () => {
    if (kind && price !== undefined) go({ kind, price, paymentMode });
  };
  const topUp = (wanted: SwapOrder) => {
    topUpSheet.current?.close();
    order.topUpFor(wanted, { amount: lackingFor(wanted.price, balance) });
  };

  const askToLeave = () => leaveSheet.current?.open();
  useBackKey(askToLeave);
  const leave = () => {
    leaveSheet.current?.close();
    navigation.goBack();
    dispatchAction(actionSetSimSwapPhase(NOT_STARTED));
  };

  return (
    <InAppPage
      title={strings('sim_swap_header')}
      isBusy={steps.isBusy || order.isBusy}
      onBackPress={askToLeave}
    >
      {isPriceMissing ? (
        <GenericErrorRetryView onRetry={prices.reload} />
      ) : (
        <KeyboardAwareScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.column}
        >
          <SimCard width={normalize(210)} height={normalize(148)} style={styles.picture} />
          {step === 'information' && flags && (
            <InformationStep
              areEsimsOffered={flags.areEsimsOffered}
              price={price}
              onNext={steps.acknowledge}
            />
          )}
          {step === 'password' && (
            <PasswordStep isRejected={steps.isPasswordRejected} onValidate={steps.validate} />
          )}
          {step === 'payment' && (
            <PaymentStep
              price={price}
              balance={balance}
              onCash={paidBy('COD', order.place)}
              onBalance={paidBy('TOPUP', order.place)}
              onTopUp={() => topUpSheet.current?.open()}
              onCancel={askToLeave}
            />
          )}
        </KeyboardAwareScrollView>
      )}
      <SimSwapLeaveSheet ref={leaveSheet} confirm={leave} dismiss={() => leaveSheet.current?.close()} />
      {price !== undefined && (
        <SimSwapTopUpSheet
          ref={topUpSheet}
          balance={Math.trunc(balance)}
          required={Math.trunc(price)}
          confirmTopUp={paidBy('TOPUP', topUp)}
          cancel={() => topUpSheet.current?.close()}
        />
      )}
      <SimSwapPaymentSuccessView
        ref={successSheet}
        onNext={() => successSheet.current?.close()}
        onClose={order.complete}
      />
      <ErrorBottomSheet
        ref={errorSheet}
        message={strings('bottom_sheet_something_went_wrong')}
        onClose={() => navigation.goBack()}
      />
    </InAppPage>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, gap: normalize(14), padding: normalize(25), paddingBottom: TOP_UP_BUTTON_ROOM },
  picture: { alignSelf: 'center', marginBottom: normalize(6) },
});
