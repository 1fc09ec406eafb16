import type { ContactsPermissionResponse, PartialContactDetails } from 'expo-contacts';
import { Alert } from 'react-native';
import { strings } from '@/i18n/locale';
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
    const picked = await kit().Contact.presentPicker();
    if (!picked) return undefined;
    const contact = toContact(await picked.getDetails(fields()));
    const name = getDisplayNameOfContact(contact);
    if (!contact.phones.length) {
      Alert.alert('No Phone Numbers', `We could not find any phone numbers for ${name}`);
      return undefined;
    }
    const phone = contact.phones.length > 1 ? await choosePhone(name, contact.phones) : contact.phones[0];
    return phone && { contact, selectedPhone: { number: phone.number, type: phone.label } };
  },
};
