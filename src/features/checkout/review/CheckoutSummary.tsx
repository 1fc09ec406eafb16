import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { isPortIn, needsSim } from '@/features/newLine/state/journey';
import { heldSession } from '@/features/newLine/state/userSession';
import { useAwaitedPayment } from '@/features/payments/shared/useAwaitedPayment';
import { usePaidOrder } from '@/features/payments/shared/usePaidOrder';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { orDefaultCentre, toPoint } from '@/services/maps/points';
import type { ScreenProps } from '@/services/navigation';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { COLOR_WHITE, VIOLET_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { CodeRows } from '../codes/CodeRows';
import { CodeSheets } from '../codes/CodeSheets';
import { useCodes } from '../codes/useCodes';
import { journeyWith, resumeInfoOf } from '../order/decisions';
import { useProceed } from '../order/useProceed';
import { useObstacleSheets } from '../shared/useObstacleSheets';
import { DeliveryBlock } from './DeliveryBlock';
import { loadCheckoutDetails } from './loadSummary';
import { OrderCard } from './OrderCard';
import { ChangeLink, Heading } from './parts';
import { TermsFooter } from './TermsFooter';
import { useOrderChange } from './useOrderChange';
import { useSummary } from './useSummary';
import { useWaysOut } from './useWaysOut';

function useCheckout(screen: ScreenProps<'CHECKOUT_SUMMARY'>) {
  const { response } = useSlice('checkoutSummaryReducer');
  const session = journeyWith(response?.cartDTO, useAppSelector(heldSession));
  const errorSheet = useRef<SheetHandle>(null);
  const ways = useWaysOut(screen, session);
  const obstacles = useObstacleSheets(ways.openSuggestedDeliveryScreen);
  const { summary, isFetching, loadIfFailed } = useSummary({
    errorSheet,
    onUserGone: () => obstacles.show('accountGone'),
  });
  const paidOrder = usePaidOrder(summary?.deliveryType);
  const codes = useCodes({
    cart: summary?.cartDTO,
    isLocked: resumeInfoOf(session).userCancelled,
    onFailure: () => errorSheet.current?.open(),
    screen,
  });
  const proceed = useProceed({
    session,
    onHandOff: ways.onHandOff,
    onObstacle: (obstacle, storeId) => {
      if (storeId) ways.setSelectedStoreId(storeId);
      if (obstacle === 'promoExpired') return codes.askToRemoveExpired('promo');
      if (obstacle === 'referralExpired') return codes.askToRemoveExpired('referral');
      if (obstacle === 'alreadyPaid') return paidOrder.tellOfPaidOrder();
      if (obstacle !== 'failure') return obstacles.show(obstacle);
      // The service refuses a price that has changed.
      loadCheckoutDetails();
      errorSheet.current?.open();
    },
  });
  const change = useOrderChange(ways.changePlanAndNumber, paidOrder.tellOfPaidOrder);
  useAwaitedPayment(paidOrder.tellOfPaidOrder, proceed.isBusy || change.isBusy);
  const isBusy = proceed.isBusy || codes.isBusy || change.isBusy;
  // Only an amount that is on the screen, and the newest, may be ordered.
  const onNext = () => summary && !isFetching && !isBusy && proceed.goToNextScreen(summary);

  return {
    session,
    summary,
    codes,
    ways,
    change,
    isBusy,
    onNext,
    sheets: (
      <>
        <CodeSheets codes={codes} />
        <FailureBottomSheet
          ref={errorSheet}
          message={strings('bottom_sheet_something_went_wrong')}
          onClosed={loadIfFailed}
        />
        {obstacles.sheets}
        {paidOrder.sheet}
      </>
    ),
  };
}

/** The last look at a new line's order, before it is saved and paid. */
export function CheckoutSummary(screen: ScreenProps<'CHECKOUT_SUMMARY'>) {
  const { session, summary, codes, ways, change, isBusy, onNext, sheets } = useCheckout(screen);
  const { journeyType } = useSlice('journeyReducer');
  const isFocused = useIsFocused();
  useNoBackKey();

  const pin =
    toPoint(summary) ??
    orDefaultCentre(screen.route.params?.markerCoord ?? session?.deliveryDetailsDTO?.deliveryDetails);
  const hasPreviousOrder = (session?.orderDetailsDTO?.size ?? 0) > 0;

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <OnBoardingNewheader navigation={screen.navigation} backVisible={false} careVisible />
      <LoaderV2 loading={isFocused && isBusy} />
      <View style={styles.panel}>
        <View style={styles.top}>
          <Stepper activeIndex={2} />
          <AppText style={styles.title} accessibilityRole="header" testID="checkoutReviewSummaryTextId">
            {strings('checkout_summary_heading_new')}
          </AppText>
        </View>
        {summary ? (
          <ScrollView
            bounces={false}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.body}
          >
            {needsSim(journeyType) && (
              <DeliveryBlock
                summary={summary}
                pin={pin}
                earlierOrders={session?.orderListSize ?? 0}
                ways={ways}
              />
            )}
            <Heading text="checkout_selected_number_and_plan" testID="checkoutNumberNPlanTextId" />
            <OrderCard summary={summary} journeyType={journeyType}>
              <CodeRows codes={codes} />
            </OrderCard>
            {!hasPreviousOrder && (
              <ChangeLink
                text={isPortIn(journeyType) ? 'checkout_change_plan' : 'checkout_change_plan_and_number'}
                onPress={change.begin}
                testID="csChangePlanAndNumberButton"
              />
            )}
            <View style={{ height: normalize(isAppLangKurdish() ? 100 : 60) }} />
          </ScrollView>
        ) : (
          <ActivityIndicator
            size="large"
            color={COLOR_WHITE}
            style={styles.waiting}
            accessibilityLabel={strings('loader_loading_message')}
          />
        )}
      </View>
      <TermsFooter onNext={onNext} />
      {sheets}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  panel: { flex: 1, borderTopEndRadius: normalize(60), backgroundColor: VIOLET_COLOR },
  top: { paddingTop: normalize(26), paddingHorizontal: normalize(20) },
  title: {
    marginVertical: normalize(10),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(24),
    color: COLOR_WHITE,
  },
  body: { paddingHorizontal: normalize(20) },
  waiting: { marginTop: '20%' },
});
