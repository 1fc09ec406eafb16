import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { Place } from '@/services/maps/places';
import { type Point, toPoint } from '@/services/maps/points';
import type { ScreenProps } from '@/services/navigation';
import { ADDRESS_SETTINGS } from '@/services/routes';
import { attempt } from '@/services/state/tasks';
import { BORDER_COLOR, COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { PinMap } from '@/ui/map/PinMap';
import { usePlaceSearch } from '@/ui/map/usePlaceSearch';
import { Field } from '../shared/Field';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';
import { FALLBACK } from './addressForm';
import { useChosenPlace } from './useChosenPlace';

declare module '@/services/navigation' {
  interface RouteParams {
    ADDRESS_SETTINGS_MAP: Record<keyof Point, number | undefined> | undefined;
  }
}

/** The pin of the postal address is placed: by moving the map, or by a search. */
export function AddressSettingsMap({ navigation, route: { params } }: ScreenProps<'ADDRESS_SETTINGS_MAP'>) {
  const start = params?.latitude && params.longitude ? toPoint(params) : undefined;
  const { place, phase, moveTo, pick, describe, whenLookedUp } = useChosenPlace(start);
  // Only what was typed is searched for, not an address that the screen wrote into the box.
  const [typed, setTyped] = useState('');

  const search = usePlaceSearch(typed, (picked: Place) => {
    Keyboard.dismiss();
    setTyped('');
    pick(picked);
  });
  const onType = (text: string) => {
    setTyped(text);
    describe(text);
  };
  const onRegionComplete = (point: Point) => {
    setTyped('');
    moveTo(point);
  };

  const next = useRequest(attempt<void, typeof place>(whenLookedUp), {
    onAnswer: ({ address, description, point }) =>
      navigation.navigate(ADDRESS_SETTINGS, {
        addressCurrent: address,
        formattedAddressCurrent: description,
        markerCoordinatesCurrent: point,
      }),
    onError: alertFailure,
  });

  return (
    <SettingsPage title="quick_access_menu_personal_settings_text" helpVisible>
      {phase === 'ready' && (
        <ScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={pageStyles.content}
        >
          <AppText role="heading" style={pageStyles.heading}>
            {strings('address_settings_edit_details')}
          </AppText>
          <Field
            label="delivery_details_search"
            value={place.description ?? ''}
            onChangeText={onType}
            returnKeyType="search"
            testId="addressSearch"
          />
          {search.suggestions.map(suggestion => (
            <AppTouchable
              key={suggestion.place_id}
              onPress={() => search.pick(suggestion)}
              style={styles.suggestion}
              testID="addressSuggestion"
            >
              <AppText style={pageStyles.text}>{suggestion.description}</AppText>
            </AppTouchable>
          ))}
          <PinMap
            point={place.point ?? FALLBACK}
            onMove={onRegionComplete}
            style={styles.map}
            testID="addressMap"
          />
          <Button text={strings('Next')} onPress={() => next.send()} testID="addressNext" />
        </ScrollView>
      )}
      <Loader loading={phase === 'locating' || next.isBusy} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  suggestion: {
    padding: normalize(12),
    borderBottomWidth: 1,
    borderBottomColor: BORDER_COLOR,
    backgroundColor: COLOR_WHITE,
  },
  // On a short screen the map gives way, or the button would lie under the tab bar's.
  map: {
    flexGrow: 1,
    minHeight: normalize(200),
    maxHeight: normalize(340),
    marginTop: normalize(16),
    borderRadius: normalize(14),
  },
});
