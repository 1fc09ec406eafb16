import { useState } from 'react';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import { getProductCatalog } from '@/features/catalogue/state/subscriberCatalogue';
import { selectPlanInForce } from '@/features/line/state/planValidity';
import { getUsageDetails, selectLastUsage } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { showAlert } from '@/services/device/alert';
import { getThresholdMetCatalogItems } from '@/services/format/records';
import { useAppNavigation } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useAppSelector } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { callAdviceOfCharge } from '../state/addonPrices';
import { mergeCatalogItemAndPricesDataV2, NO_ADDONS } from '../state/offers';

const heldCatalogue = () => getState().productCatalogReducer.catalogItemsData;

// Only the usage tells whether the plan's data is unlimited, so the prices wait for it.
const getAOCRequest = async (msisdn?: string) => {
  if (!heldCatalogue()) await getProductCatalog(msisdn);
  if (!selectLastUsage(getState())) await getUsageDetails(msisdn);
  const catalogue = heldCatalogue();
  if (!catalogue || !selectLastUsage(getState())) return failed();

  const isDataUnlimited = isPlanUnlimitedBasedOnDataValue(selectPlanInForce(getState()).byop.data?.total);
  return callAdviceOfCharge(getThresholdMetCatalogItems(catalogue.Results) ?? [], (answer, catalogueMap) =>
    mergeCatalogItemAndPricesDataV2(answer, catalogueMap, isDataUnlimited),
  );
};

/** The add-ons on sale, priced anew with each catalogue. */
export function useAddonPrices(msisdn?: string) {
  const navigation = useAppNavigation();
  const [priced, setPriced] = useState(NO_ADDONS);

  const prices = useLoad(() => getAOCRequest(msisdn), {
    onAnswer: addons => {
      setPriced(addons);
      logEventInUXCam(UxCamEvents.AddOnSubscription);
    },
    onError: () =>
      showAlert('', strings('input_kivo_number_generic_error'), [
        { text: strings('error_cancel'), onPress: () => navigation.goBack() },
        { text: strings('error_retry'), onPress: () => prices.reload() },
      ]),
  });
  useOnChange(
    useAppSelector(state => state.productCatalogReducer.catalogItemsData),
    catalogue => catalogue && prices.reload(),
  );

  return { priced, isBusy: prices.isBusy };
}
