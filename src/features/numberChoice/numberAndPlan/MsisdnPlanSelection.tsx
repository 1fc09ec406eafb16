import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { useObstacleSheets } from '@/features/checkout/shared/useObstacleSheets';
import { holdsStoreSim, isPortIn } from '@/features/newLine/state/journey';
import { heldSession } from '@/features/newLine/state/userSession';
import { usePaidOrder } from '@/features/payments/shared/usePaidOrder';
import { GadgetPopup } from '@/features/rewards/shared/GadgetPopup';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { ITEM_BG_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { useOnMount } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { hasRegistered, useBackLock } from '../shared/useBackLock';
import type { NumberRecord } from '../state/numberRecord';
import type { Wish } from './firstCart';
import { MsisdnPlanSelectionView } from './MsisdnPlanSelectionView';
import { StoreSim } from './StoreSim';
import { TAKEN, takeWish } from './takeWish';
import { useOfferedNumber } from './useOfferedNumber';
import { useOpening } from './useOpening';
import { usePlanChoice } from './usePlanChoice';

declare module '@/services/navigation' {
  interface RouteParams {
    MSISDN_PLAN_SELECTION:
      | {
          /** The number that was picked, or the one that moves over from Kivo. */
          msisdnData?: NumberRecord;
          /** What the plan builder made. */
          planData?: { productDetail: PlanCombination };
          isComingFromJourneySwitch?: boolean;
          isJoinQelo?: boolean;
          requestType?: string;
        }
      | undefined;
  }
}

/** Every way to a new line begins here: with a number and a plan, which make the first cart. */
export function MsisdnPlanSelection({ navigation, route }: ScreenProps<'MSISDN_PLAN_SELECTION'>) {
  const { msisdnData, planData, isComingFromJourneySwitch = false } = route.params ?? {};
  const { journeyType } = useSlice('journeyReducer');
  const takenSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const isFocused = useIsFocused();
  const gift = useOpening();
  const offer = useOfferedNumber(msisdnData, () => errorSheet.current?.open());
  const choice = usePlanChoice(planData);
  const { userDetails } = useAppSelector(heldSession) ?? {};
  const paidOrder = usePaidOrder(userDetails?.deliveryType);
  const obstacles = useObstacleSheets();
  const isAccountCreated = useBackLock(hasRegistered);
  useNoBackKey(isComingFromJourneySwitch);

  useOnMount(() => {
    // An account keeps the number that it brings along, unless somebody else has begun with that.
    const hasLostNumber = userDetails?.userRegistrationStage === 'OTP_VERIFIED' && !userDetails.phoneNo;
    if (hasLostNumber && isPortIn(journeyType) && !msisdnData) obstacles.show('numberClaimed');
  });

  const order = useRequest(takeWish, {
    onAnswer: nextScreen => {
      choice.noteSaved();
      navigation.navigate(nextScreen);
    },
    onError: error => {
      if (error === 'alreadyPaid') paidOrder.tellOfPaidOrder();
      else (error === TAKEN ? takenSheet : errorSheet).current?.open();
    },
  });

  const onNextClicked = (wish: Wish) => {
    choice.keepUntilSaved();
    order.send({ ...wish, isPicked: offer.isPicked, isCustom: choice.isCustom });
  };

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar
        // The colours are sent once: a new key sends the new ones.
        key={String(!!choice.plan)}
        backgroundColor={VIOLET_COLOR_V2}
        bottomSafeAreaColor={choice.plan ? ITEM_BG_COLOR : VIOLET_COLOR_V2}
      />
      <MsisdnPlanSelectionView
        number={offer.number}
        msisdnLoading={offer.msisdnLoading}
        choice={choice}
        isAccountCreated={isAccountCreated}
        isComingFromJourneySwitch={isComingFromJourneySwitch}
        onNextClicked={onNextClicked}
      />
      <ErrorBottomSheet
        ref={takenSheet}
        message={strings('onboarding_msisdn_home_revive_number_not_available_message')}
        messageTestId="AddCardErrorMsgID"
        onClose={offer.giveUp}
      />
      <ErrorBottomSheet
        ref={errorSheet}
        message={strings('bottom_sheet_something_went_wrong')}
        onClose={offer.askAgainIfMissing}
      />
      {paidOrder.sheet}
      {obstacles.sheets}
      {holdsStoreSim(journeyType) && <StoreSim />}
      <GadgetPopup {...gift} />
      <LoaderV2 loading={order.isBusy && isFocused} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: VIOLET_COLOR_V2 } });
