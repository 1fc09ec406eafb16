import type { ContactsPermissionResponse, PartialContactDetails } from 'expo-contacts';
import { Alert } from 'react-native';
import { strings } from '@/i18n/locale';
import { bareNumber } from '../../format/phoneNumbers';
import { isIos } from '../platform';
import { getDisplayNameOfContact } from './displayName';
import type { AddressBook, ContactsAccess, DeviceContact, Phone } from './types';

// The kit is loaded when it is first used, so that start-up does not pay for it.
const kit = () => require('expo-contacts') as typeof import('expo-contacts');

const fields = () => {
  const { ContactField } = kit();
  const { GIVEN_NAME, MIDDLE_NAME, FAMILY_NAME, PHONES, THUMBNAIL } = ContactField;
  return [GIVEN_NAME, MIDDLE_NAME, FAMILY_NAME, PHONES, THUMBNAIL] as const;
};

type Details = PartialContactDetails<ReturnType<typeof fields>>;

const toContact = (details: Details): DeviceContact => ({
  id: details.id,
  givenName: details.givenName ?? '',
  middleName: details.middleName ?? '',
  familyName: details.familyName ?? '',
  phones: (details.phones ?? []).map(({ number, label }) => ({ number: number ?? '', label: label ?? '' })),
  thumbnailPath: details.thumbnail ?? '',
});

const toAccess = ({ status }: ContactsPermissionResponse): ContactsAccess => {
  if (status === 'granted') return 'authorized';
  return status === 'denied' ? 'denied' : 'undefined';
};

/**
 * An iPhone lets the user pick anybody, also whom the app may not read by itself. The kit's older picker hands over what
 * he has picked; the newer one reads it anew, and finds nobody.
 */
const pickOnIphone = async (): Promise<DeviceContact | undefined> => {
  const { presentContactPickerAsync } =
    require('expo-contacts/legacy') as typeof import('expo-contacts/legacy');
  const picked = await presentContactPickerAsync();
  if (!picked) return undefined;
  return {
    id: picked.id,
    givenName: picked.firstName ?? '',
    middleName: picked.middleName ?? '',
    familyName: picked.lastName ?? '',
    phones: (picked.phoneNumbers ?? []).map(({ number = '', label }) => ({ number, label })),
    thumbnailPath: picked.image?.uri ?? '',
  };
};

const pickOnAndroid = async () => {
  const picked = await kit().Contact.presentPicker();
  return picked ? toContact(await picked.getDetails(fields())) : undefined;
};

/** Chat apps write a number into the address book of an Android phone once more, in their own way. */
const withoutRepeats = (phones: Phone[]) => {
  const bare = phones.map(({ number }) => bareNumber(number));
  return phones.filter((_, index) => bare.indexOf(bare[index]) === index);
};

/** Asks for one of a contact's numbers. A dialog of Android has room for three buttons, so it shows two at a time. */
const choosePhone = (name: string, phones: Phone[]) =>
  new Promise<Phone | undefined>(resolve => {
    const cancel = () => resolve(undefined);
    const show = (first: number, count: number) => {
      const last = first + count;
      const buttons = phones
        .slice(first, last)
        .map(phone => ({ text: `${phone.number} ${phone.label}`, onPress: () => resolve(phone) }));
      const showNext = () => show(last < phones.length ? last : 0, count);
      const more = count < phones.length ? [{ text: strings('Next'), onPress: showNext }] : [];
      // On Android a tap outside cancels.
      const close = isIos ? [{ text: strings('cancel'), onPress: cancel }] : [];
      Alert.alert('Select Phone', name, [...more, ...buttons, ...close], {
        cancelable: true,
        onDismiss: cancel,
      });
    };
    show(0, isIos ? phones.length : 2);
  });

export const addressBook: AddressBook = {
  checkAccess: async () => toAccess(await kit().getPermissionsAsync()),
  requestAccess: async () => toAccess(await kit().requestPermissionsAsync()),
  readAll: async () => (await kit().Contact.getAllDetails(fields())).map(toContact),
  pickPhone: async () => {
    const contact = await (isIos ? pickOnIphone() : pickOnAndroid());
    if (!contact) return undefined;
    const name = getDisplayNameOfContact(contact);
    const phones = withoutRepeats(contact.phones);
    if (!phones.length) {
      Alert.alert('No Phone Numbers', `We could not find any phone numbers for ${name}`);
      return undefined;
    }
    const phone = phones.length > 1 ? await choosePhone(name, phones) : phones[0];
    return phone && { contact, selectedPhone: { number: phone.number, type: phone.label } };
  },
};
