import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type City, type District, readCities } from '@/features/numberChoice/state/city';
import { getLocaleInitials, strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { CHECKOUT_SUMMARY } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { normalize } from '@/theme/sizes';
import { useOnMount } from '@/ui/hooks/timing';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { ModalPage, PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { StoreDetailsView } from '@/ui/stores/StoreDetailsView';
import { closeDeliverySteps } from '../shared/toCheckout';
import { getRecipient } from '../state/identity';
import { clearStoresDataAction, readStores, selectStore } from '../state/pickupStores';
import type { Id, PickupStore } from '../state/records';
import { NamePicker } from './NamePicker';
import { updateCityonServer } from './saveMethod';
import { useReturnToDelivery } from './useReturnToDelivery';

const forgetStores = () => void dispatchAction(clearStoresDataAction());

/** The stores of the district that is chosen. */
function useDistrictStores(onError: () => void) {
  const { storeList } = useSlice('storeReducer');
  const { send, isBusy: fetching } = useRequest(readStores, { onError, newestWins: true });
  const [{ city, district }, setPlace] = useState<{ city?: City; district?: District }>({});
  useOnMount(() => forgetStores);

  const onChangeCity = (other: City) => {
    if (other.cityId === city?.cityId) return;
    forgetStores();
    setPlace({ city: other });
  };
  const onChangeDistrict = (other: District) => {
    setPlace({ city, district: other });
    if (other.id == null || city?.cityId == null) return forgetStores();
    if (other.id === district?.id && storeList) return;
    send({ cityId: city.cityId, neighbourhoodId: other.id, preferredLang: getLocaleInitials() });
  };

  return { city, district, stores: (district && storeList) ?? [], fetching, onChangeCity, onChangeDistrict };
}

const chooseStore = async ({ store, city }: { store: PickupStore; city?: City }) => {
  const { email } = await getRecipient(false);
  if (city) updateCityonServer(city);
  const outcome = await selectStore({ email, storeId: store.id });
  if (outcome.is === 'answer') AppStorage.setDeliveryCreatedFlag();
  return outcome;
};

/** The newcomer chooses where he collects his SIM. Once he has ordered, it only shows the stores. */
export function StorePickup({ navigation, route }: ScreenProps<'STORE_LISTING'>) {
  const cities = useSlice('cityReducer').cityList ?? [];
  const errorSheet = useRef<SheetHandle>(null);
  const showError = () => errorSheet.current?.open();
  const { city, district, stores, fetching, onChangeCity, onChangeDistrict } = useDistrictStores(showError);
  const [expandedId, setExpandedId] = useState<Id>();
  const isFocused = useIsFocused();

  const load = useLoad(() => readCities({ lang: getLocaleInitials() }), {
    onError: () => cities.length || showError(),
  });
  const wayBack = useReturnToDelivery(!!route.params?.isOverDelivery);
  const choice = useRequest(chooseStore, {
    onAnswer: () => {
      wayBack.keepPickup();
      closeDeliverySteps(navigation);
      navigation.navigate(CHECKOUT_SUMMARY, { sheetOpen: false });
    },
    onError: showError,
  });

  return (
    <ModalPage
      title={strings('select_store_location')}
      titleId="selectStoreLocTxtMsg"
      helpId="chooseNumberTxtId"
    >
      <View style={styles.pickers}>
        <NamePicker kind="city" options={cities} chosen={city} onPick={onChangeCity} />
        <NamePicker
          kind="district"
          options={city?.neighbourhood ?? []}
          chosen={district}
          onPick={onChangeDistrict}
        />
      </View>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.stores}>
        {stores.map((store, index) => (
          <StoreDetailsView
            key={store.id}
            index={index}
            storeData={store}
            expanded={store.id === expandedId}
            onExpand={() => setExpandedId(store.id === expandedId ? undefined : store.id)}
            selectButtonEnabled={route.params?.selectButtonEnabled ?? true}
            onStoreSelect={() => choice.send({ store, city })}
          />
        ))}
      </ScrollView>
      <ErrorBottomSheet ref={errorSheet} messageTestId="AddCardErrorMsgID" />
      <LoaderV2 loading={isFocused && (load.isBusy || fetching || choice.isBusy || wayBack.isBusy)} />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  pickers: { gap: normalize(20), paddingHorizontal: PAGE_MARGIN },
  stores: { padding: PAGE_MARGIN },
});
