import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { answered, failed } from '@/services/state/outcome';
import { COLOR_BLACK, COLOR_WHITE, HOME_BACKGROUND_COLOR } from '@/theme/colors';
import { extraImages } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { PinMap } from '@/ui/map/PinMap';
import { shadow } from '@/ui/shadow';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type RefusalHandle, RefusalSheet } from '../shared/RefusalSheet';
import { chainOf } from '../state/records';
import { trackJourneyScreen } from '../state/trackJourneyScreen';
import { DeliveryAddressSheet } from './DeliveryAddressSheet';
import { PlaceSearchSheet } from './PlaceSearchSheet';
import { usePinnedPlace } from './usePinnedPlace';

const { search: SearchIcon } = extraImages;

/** A subscriber puts the pin where a SIM is to be brought. */
export function SelectLocation({ navigation, route: { params = {} } }: ScreenProps<'DELIVERY_DETAILS'>) {
  const { place, isShown, isLocating, moveTo, put } = usePinnedPlace();
  const searchSheet = useRef<SheetHandle>(null);
  const addressSheet = useRef<SheetHandle>(null);
  const refusalSheet = useRef<RefusalHandle>(null);

  useOnMount(() => trackJourneyScreen('location_picker'));

  // A press may come before the address does, or after a lookup that failed.
  const lookUp = useRequest(async (_: void) => ((await moveTo(place.point)) ? answered(null) : failed()), {
    onAnswer: () => addressSheet.current?.open(),
    onError: () => refusalSheet.current?.open(),
  });
  const confirmPin = () => (place.address ? addressSheet.current?.open() : lookUp.send());

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar />
      <Header
        navigation={navigation}
        content={strings('deliver_detail_header')}
        headerTextStyle={styles.title}
        homeVisible={false}
        helpVisible
        isCurved={false}
        isDelivery
      />
      {isShown && (
        <View style={styles.screen}>
          <PinMap point={place.point} onMove={moveTo} style={styles.screen} testID="deliveryMap" />
          <AppTouchable
            accessibilityLabel={strings('contacts_bottom_sheet_search_placeholder')}
            onPress={() => searchSheet.current?.open()}
            style={styles.search}
            testID="dlvSearchId"
          >
            <SearchIcon />
          </AppTouchable>
          <Button
            text={strings('deliver_detail_confirm')}
            onPress={confirmPin}
            style={styles.confirm}
            testID="deliveryDetailsConfirmId"
          />
        </View>
      )}
      <PlaceSearchSheet ref={searchSheet} onPick={put} />
      <DeliveryAddressSheet
        ref={addressSheet}
        place={place}
        chain={{ ...chainOf(params), isInAppp: true }}
        onFailure={failure => refusalSheet.current?.open(failure)}
      />
      <RefusalSheet ref={refusalSheet} />
      <Loader loading={isLocating || lookUp.isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: HOME_BACKGROUND_COLOR },
  title: { fontSize: normalize(20) },
  search: {
    position: 'absolute',
    top: normalize(20),
    end: normalize(20),
    width: normalize(50),
    height: normalize(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: normalize(28),
    backgroundColor: COLOR_WHITE,
    ...shadow(COLOR_BLACK, { opacity: 0.2, blur: 4, down: 2 }),
  },
  confirm: { position: 'absolute', bottom: TOP_UP_BUTTON_ROOM },
});
