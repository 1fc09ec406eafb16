import { useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePlanInForce } from '@/features/line/state/planValidity';
import { useSpendable } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { DIGITAL_IRAQCINEMA } from '@/services/constants/products';
import { showAlert } from '@/services/device/alert';
import type { ScreenProps } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useSlice } from '@/services/state/appState';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { useInfoSheet } from '../list/AddonInfoSheet';
import { AddonPage } from '../list/AddonPage';
import { FoldHeader } from '../list/FoldHeader';
import { readZones } from '../state/zones';
import { ActiveList } from './ActiveList';
import { usageDataMapper } from './heldAddons';
import { SubscribeList } from './SubscribeList';
import { getAddonInfo } from './texts';
import { useAddonPrices } from './useAddonPrices';
import { useFolding } from './useFolding';
import { usePurchase } from './usePurchase';
import { useSelection } from './useSelection';

const HEADER_IDS = { row: 'manageAddonUpDownArrowID', title: 'manageAddonSectionCategoryTextID' };

/** The add-ons that run on a subscriber's line, and those that can be bought. */
export function ManageAddon({ navigation, route }: ScreenProps<'MANAGE_ADDON'>) {
  const { isCurrentPlanValid, eligibleForVedizAruvurOffer } = route.params ?? {};
  const { msisdn, expiryDate: planExpiryDate } = usePlanInForce();
  const balance = useSpendable();
  const { lastUsage, ...usage } = useSlice('usageReducer');
  const { catalogItemsData } = useSlice('productCatalogReducer');
  const isSwitchingRenewal = useSlice('manageAddonAutoRenew').isFetching;
  const duplicateSheet = useRef<SheetHandle>(null);
  const subscribedSheet = useRef<SheetHandle>(null);
  const { showAddOnInfo, infoSheet } = useInfoSheet();

  const zones = useLoad(readZones, { onError: () => {} });
  const { priced, isBusy: isPricing } = useAddonPrices(msisdn);
  const held = useMemo(() => usageDataMapper(lastUsage, catalogItemsData), [lastUsage, catalogItemsData]);
  const hasActive = held.addOns.length + held.intlAddonMappingArray.length > 0;
  const sections = priced.addonsArray.filter(
    ({ category }) => eligibleForVedizAruvurOffer || category !== DIGITAL_IRAQCINEMA,
  );

  const selection = useSelection(sections, held.addOns, {
    onDuplicate: () => duplicateSheet.current?.open(),
    onAlreadyActive: () => subscribedSheet.current?.open(),
  });
  const purchase = usePurchase(selection, {
    msisdn,
    planExpiryDate,
    balance,
    hasRoamingOffers: priced.roamAddon.length > 0,
  });
  const { open, flip } = useFolding(hasActive, selection.chosen.length, held);
  const isLoading = zones.isBusy || isPricing || purchase.isBusy || usage.isLoading || isSwitchingRenewal;
  const isOffering = !isLoading || selection.chosen.length > 0;

  useOnMount(() => void logEventInUXCam(UxCamEvents.AppAddons));
  useOnChange(usage.error, error => {
    // An order that fails has a message of its own.
    if (error && !purchase.isBusy && navigation.isFocused())
      showAlert('', strings('input_kivo_number_generic_error'), [{ text: strings('ok') }]);
  });

  return (
    <AddonPage isFromInApp>
      <View style={styles.lists}>
        {hasActive && (
          <FoldHeader
            title={strings('addon_manage')}
            isOpen={open === 'manage'}
            onPress={() => flip('manage')}
            testIds={HEADER_IDS}
          />
        )}
        {open === 'manage' && (
          <ActiveList held={held} sections={priced.addonsArray} planExpiryDate={planExpiryDate} />
        )}
        {/* Home gives no `isCurrentPlanValid` for a line without add-ons: its only list needs no header yet. */}
        {isOffering && (isCurrentPlanValid ?? hasActive) && (
          <FoldHeader
            title={strings('addon_subscribe')}
            isOpen={open === 'subscribe'}
            hasIcon={hasActive}
            onPress={() => flip('subscribe')}
            testIds={HEADER_IDS}
          />
        )}
        {isOffering && open === 'subscribe' && (
          <SubscribeList
            onSale={{ ...priced, addonsArray: sections }}
            selection={selection}
            balance={balance}
            planExpiryDate={planExpiryDate}
            onInfoPress={offer => showAddOnInfo(getAddonInfo(offer, planExpiryDate))}
            onConfirm={purchase.confirmHandler}
          />
        )}
      </View>
      <Loader loading={isLoading} />
      {infoSheet}
      {purchase.sheets}
      <ErrorBottomSheet ref={duplicateSheet} message={strings('duplicate_addon_error_msg')} />
      <ConfirmBottomSheet
        ref={subscribedSheet}
        message={strings('already_addon_subscribe_msg')}
        firstButtonText={strings('addon_info_sheet_dismiss')}
        firstButtonPress={() => subscribedSheet.current?.close()}
      />
    </AddonPage>
  );
}

const styles = StyleSheet.create({
  lists: {
    flex: 1,
    paddingTop: normalize(26),
    paddingBottom: TOP_UP_BUTTON_ROOM,
    paddingHorizontal: normalize(14),
  },
});
