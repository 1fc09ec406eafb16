import { useRef, useState } from 'react';
import { Keyboard, type ScrollViewInstance } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import type { ScreenProps } from '@/services/navigation';
import { ADDRESS_SETTINGS_MAP } from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { images } from '@/theme/images';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import { tooShort } from '@/ui/inputs/tooShort';
import { useFieldErrors } from '@/ui/inputs/useFieldErrors';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { Loader } from '@/ui/loaders/Loader';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { Field } from '../shared/Field';
import { IconButton } from '../shared/IconButton';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';
import { withProfile } from '../state/profileApi';
import { actionUserAddressClear, readUserAddress, saveUserAddress } from '../state/userAddress';
import { addressToSave, formOf, type Inputs, type MapAnswer, withMapAnswer } from './addressForm';
import { ConfirmedPlace } from './ConfirmedPlace';

declare module '@/services/navigation' {
  interface RouteParams {
    ADDRESS_SETTINGS: MapAnswer | undefined;
  }
}

const LABELS: [keyof Inputs, TextKey][] = [
  ['street', 'delivery_detail_street'],
  ['building', 'address_settings_label2'],
  ['apartment', 'delivery_nearest_landmard'],
];

const read = (user: string) => readUserAddress(user).finally(() => dispatchAction(actionUserAddressClear()));

/** The subscriber's postal address. */
export function AddressSettings({ navigation, route }: ScreenProps<'ADDRESS_SETTINGS'>) {
  const user = useAppSelector(state => state.profileReducer.profile?.user ?? '');
  const [form, setForm] = useState(() => formOf({}));
  const { errors, showErrors } = useFieldErrors<keyof Inputs>(form);
  // A save replaces the whole address, so there is no form until the stored one is known.
  const [isKnown, setIsKnown] = useState(false);
  const area = useRef<ScrollViewInstance>(null);
  const savedSheet = useRef<SheetHandle>(null);

  const load = useLoad(() => withProfile(({ user: id }) => read(id ?? '')), {
    onAnswer: address => {
      setForm(formOf(address));
      setIsKnown(true);
    },
    onError: error => setIsKnown(error?.response?.data?.status === 'NOT_FOUND'),
  });
  const save = useRequest(saveUserAddress, {
    onAnswer: () => savedSheet.current?.open(),
    onError: alertFailure,
  });
  const isBusy = load.isBusy || save.isBusy;

  useOnChange(route.params, answer => answer && setForm(withMapAnswer(form, answer)));

  const openMap = () =>
    navigation.navigate(ADDRESS_SETTINGS_MAP, {
      latitude: form.point?.latitude,
      longitude: form.point?.longitude,
    });

  const submit = () => {
    Keyboard.dismiss();
    const street = tooShort(form.street);
    const building = tooShort(form.building);
    showErrors({ street, building });
    if (street) area.current?.scrollTo({ y: 100 });
    else if (!building) save.send(addressToSave(form, user));
  };

  return (
    <>
      <SettingsPage title="email_settings_header" helpVisible>
        {!isKnown && !load.isBusy && <GenericErrorRetryView onRetry={load.reload} />}
        {isKnown && (
          <KeyboardAwareScrollView
            ref={area}
            extraHeight={200}
            bounces={false}
            contentContainerStyle={pageStyles.content}
          >
            <AppText role="heading" style={pageStyles.heading}>
              {strings('address_settings_edit_details')}
            </AppText>
            <ConfirmedPlace line={form.line} point={form.point} onMapPress={openMap} />
            <IconButton
              isOutlined
              text={strings('address_settings_pin_location')}
              icon={images.svgImages.PinLocation}
              onPress={openMap}
              testID="addressPin"
            />
            {LABELS.map(([name, label]) => (
              <Field
                key={name}
                label={label}
                value={form[name]}
                error={errors[name] && strings(errors[name])}
                onChangeText={text => setForm(before => ({ ...before, [name]: text }))}
                testId={`address-${name}`}
              />
            ))}
            <Button
              text={strings('personal_settings_submit')}
              onPress={submit}
              style={pageStyles.apart}
              testID="addressSubmit"
            />
          </KeyboardAwareScrollView>
        )}
      </SettingsPage>
      <SuccessBottomSheet
        ref={savedSheet}
        message={strings('address_settings_success')}
        onClose={navigation.goBack}
      />
      <Loader loading={isBusy} />
    </>
  );
}
