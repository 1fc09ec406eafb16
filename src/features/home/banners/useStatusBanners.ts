import { StackActions } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { isDeliveryUnderWay } from '@/features/delivery/state/records';
import {
  actionSetSimSwapPhase,
  isSimSwapDeliverySchedulingInProgress,
  swapOrderNumber,
} from '@/features/lineServices/state/simSwap';
import { getKYCDetailResponse, type KycRecord } from '@/features/portIn/state/kyc';
import type { UserProfile } from '@/features/profile/state/profile';
import { DELIVERY_TYPE, SIM_SWAP_ORDER_TYPE, SIM_SWAP_PHASE } from '@/services/constants/products';
import { PROVISION_ERRORS } from '@/services/constants/resultCodes';
import { useAppNavigation } from '@/services/navigation';
import * as routes from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useOnChange } from '@/ui/hooks/timing';
import { getKycNews, getSimSwapNews, lineBarred, type Banner } from './bannerRules';

/** The line that the charging system has closed is locked by way of the identity checks' flag. */
const useClosedLine = (profile: UserProfile | null) => {
  const disableApp = useAppSelector(state => state.subscriptionReducer.disableApp);
  const disableControls = useAppSelector(state => state.kycReducer.disableControls);
  useEffect(() => {
    if (disableApp && profile && !disableControls) {
      dispatchAction(getKYCDetailResponse({ shouldDisable: true }));
    }
  }, [disableApp, disableControls, profile]);
};

/** What became of the subscriber's documents, and of a new SIM card. */
export const useStatusBanners = (profile: UserProfile | null) => {
  const kyc = useAppSelector(state => state.kycReducer.kycResponse);
  const navigation = useAppNavigation();
  // With the record of which it tells: a later one that could not be read brings no news.
  const [{ banner, told }, setTold] = useState<{ banner: Banner | null; told?: KycRecord }>({ banner: null });
  // Not every record that opens the line again is news.
  const isBarred = useAppSelector(state => state.kycReducer.disableControls);
  const kycBanner = banner === lineBarred && !isBarred ? null : banner;
  const [isSimSwapShown, setIsSimSwapShown] = useState(false);
  useClosedLine(profile);

  /** Opens the document check inside the home tab, even underneath another screen: "navigate" would close that one. */
  const openCheckByItself = (kycData: KycRecord) => {
    const isOpen = navigation.getState().routes.some(({ name }) => name === routes.KYC_DOCUMENT_CHECK);
    const open = isOpen ? StackActions.popTo : StackActions.push;
    navigation.dispatch(open(routes.KYC_DOCUMENT_CHECK, { kycData }));
  };

  const setActionNeededData = (record: KycRecord) => {
    const news = getKycNews(record, profile?.deliveryDetailsDTO);
    if (!news) return;
    setTold({ banner: news.banner, told: record });
    // Whoever has only read that his line is barred does not know yet what a courier can put right.
    const isNew = news.opensCheck === 'at first' && (!kycBanner || kycBanner === lineBarred);
    if (isNew || news.opensCheck === 'always') openCheckByItself(record);
  };

  const tellSimSwapNews = () => {
    const news = profile && getSimSwapNews(profile);
    if (!news) return;
    setIsSimSwapShown(news.isShown);
    if (!news.isDeliveryInProgress) return;
    const phase = SIM_SWAP_PHASE.DELIVERY_IN_PROGRESS;
    dispatchAction(actionSetSimSwapPhase({ phase, phaseName: 'goto delivery screen' }));
  };

  const check = useMemo(() => profile && kyc && { kyc, profile }, [kyc, profile]);
  useOnChange(check, () => {
    if (check?.kyc.requestType === SIM_SWAP_ORDER_TYPE) tellSimSwapNews();
    else if (check) setActionNeededData(check.kyc);
  });

  const delivery = profile?.deliveryDetailsDTO;

  const onKycDetailsPress = () => {
    const isLineBarred =
      told?.kyc2Status === 'REJECTED' &&
      !told.docStatus &&
      told.kyc2RejectionReason?.docStatus === 'REJECTED';
    if (!isLineBarred && isDeliveryUnderWay(delivery)) {
      navigation.navigate(routes.DELIVERY_TRACKING_ROUTE, { isInAppp: true });
    } else if (told?.kyc2Status === 'INPROGRESS' && delivery?.status === 'DELIVERED') {
      navigation.navigate(routes.POLLING_SCREEN, { isInAppp: true, isWorkingOnRequest: true });
    } else if (told) navigation.navigate(routes.KYC_DOCUMENT_CHECK, { kycData: told });
  };

  const onSimSwapDetailsPress = () => {
    const orderNumber = swapOrderNumber(profile);
    const activationStatus = profile?.activationStatus;
    const order = { isInAppp: true, orderType: SIM_SWAP_ORDER_TYPE };
    const openError = (errorMsg: string) =>
      navigation.navigate(routes.ACTIVATION_ERROR_SCREEN, { ...order, errorMsg });

    if (isSimSwapDeliverySchedulingInProgress(delivery, { profile })) {
      const orderType = DELIVERY_TYPE.DELIVERY_SIM_SWAP;
      navigation.navigate(routes.PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN, {
        ...order,
        orderNumber,
        orderType,
      });
    } else if (activationStatus === 'KYC_FAILED_SIM_SWAP') openError(PROVISION_ERRORS.SIM_SWAP_ERROR);
    else if (delivery?.status !== 'DELIVERED') {
      navigation.navigate(routes.DELIVERY_TRACKING_ROUTE, { ...order, orderNumber });
    } else if (activationStatus === 'SIM_SWAP') navigation.navigate(routes.POLLING_SCREEN, order);
    else openError(`SIM_SWAP Activation Status : ${activationStatus ?? ''}`);
  };

  return { kycBanner, isSimSwapShown, onKycDetailsPress, onSimSwapDetailsPress };
};
