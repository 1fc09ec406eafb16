import { useState } from 'react';
import { isUserPlanValidBasedOnUsageData, useLastUsage } from '@/features/line/state/usage';
import {
  assetExchangeSetInitiationLocation,
  ExchangeSource,
} from '@/features/lineServices/state/assetExchange';
import { getAllCUGDataRequest, isOnOffer } from '@/features/lineServices/state/friendsAndFamily';
import { actionClearSimSwapPhase } from '@/features/lineServices/state/simSwap';
import { useAppNavigation } from '@/services/navigation';
import { ASSET_EXCHANGE, HOME_TAB_ROUTE, SIM_SWAP } from '@/services/routes';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { SERVICE_PATIENCE } from '@/services/timeLimit';
import { alertFailure } from '@/ui/alertFailure';
import { useLater, useOnFocus } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import type { UserProfile } from '../state/profile';
import { getProfileData } from '../state/profileApi';
import { type MenuRow, menuRows } from './rows';
import { simSwapTarget } from './simSwapTarget';

/** The rows of the settings, read anew whenever they come to the front, and where each of them leads. */
export function useMenu() {
  const navigation = useAppNavigation();
  const { profile, isFetching, error } = useSlice('profileReducer');
  const { status: friends, isStatusFetching } = useSlice('cugReducer');
  const { assetExchangeSettingsEnabled, assetExchangeEligibility } = useSlice('assetExchangeReducer');
  const kyc = useAppSelector(state => state.kycReducer.kycResponse);
  const catalogue = useAppSelector(state => state.productCatalogReducer.catalogItemsData);
  const [isPatient, setIsPatient] = useState(true);
  const later = useLater();

  useOnFocus(() => {
    getProfileData();
    getAllCUGDataRequest();
    setIsPatient(true);
    // The sign-out stands below the rows, and must not wait for ever.
    later(() => setIsPatient(false), SERVICE_PATIENCE);
  });

  const rows = menuRows({
    profile,
    kyc,
    friends,
    isPlanValid: isUserPlanValidBasedOnUsageData(useLastUsage()),
    mayExchange: assetExchangeSettingsEnabled && !!assetExchangeEligibility?.eligible,
    areFriendsOnOffer: catalogue ? isOnOffer(catalogue.Results ?? []) : undefined,
  });

  const openInHomeTab = (target: { screen: string; params?: object }) =>
    navigation.navigate(HOME_TAB_ROUTE, { ...target, initial: false });

  const openSimSwap = (record: UserProfile, checks = record.kycDTO) => {
    const target = simSwapTarget(record, checks ?? {});
    if (target) return openInHomeTab(target);
    dispatchAction(actionClearSimSwapPhase());
    navigation.navigate(SIM_SWAP);
  };
  // An old record may not know of a swap under way, and a second one would be ordered.
  const reread = useRequest<void, UserProfile, unknown>(getProfileData, {
    // Whoever has gone elsewhere meanwhile is not led there when he comes back.
    actsCovered: true,
    onAnswer: record => void (navigation.isFocused() && openSimSwap(record)),
    onError: () => void (navigation.isFocused() && alertFailure()),
  });

  const open = ({ route }: MenuRow) => {
    const isFresh = !error && !isFetching;
    if (route === SIM_SWAP) return profile && kyc && isFresh ? openSimSwap(profile, kyc) : reread.send();
    if (route !== ASSET_EXCHANGE) return navigation.navigate(route);
    dispatchAction(assetExchangeSetInitiationLocation(ExchangeSource.SETTINGS));
    openInHomeTab({ screen: route });
  };

  return { rows, open, isLoading: reread.isBusy || (isPatient && (isFetching || isStatusFetching)) };
}
