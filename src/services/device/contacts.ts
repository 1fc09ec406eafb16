import { bareNumber, getFormattedMSISDNWithSpaceOnly } from '../format/phoneNumbers';
import { logError } from '../logger';
import { AppStorage } from '../storage/AppStorage';
import { addressBook } from './addressBook';
import { getDisplayNameOfContact } from './addressBook/displayName';
import type { DeviceContact, PickedPhone } from './addressBook/types';

export { getDisplayNameOfContact };

/** A contact as the app stores and compares it. */
export type Contact = {
  id: string;
  /** The ten digits of the first phone number. One that has none in this country stays whole. */
  number: string;
  label: string;
  displayName: string;
  hasThumbnail: boolean;
  thumbnailPath: string;
};

// The groups in which a typed number is shown, with and without "+" and country code.
export const formatContactNumber1 = /\+(\d{0,3})(\d{0,2})(\d{0,3})(\d{0,3})/;
export const formatContactNumberNoPlus = /(\d{0,3})(\d{0,2})(\d{0,3})(\d{0,3})/;
export const formatContactNumberCountryCode = /\+(\d{0,5})(\d{0,2})(\d{0,3})(\d{0,3})(\d{0,3})/;
export const formatContactNumberCountryCodeNoPlus = /(\d{0,5})(\d{0,2})(\d{0,3})(\d{0,3})(\d{0,3})/;

const toContact = (contact: DeviceContact): Contact => {
  const [{ number, label }] = contact.phones;
  return {
    id: contact.id,
    number: bareNumber(number),
    label,
    displayName: getDisplayNameOfContact(contact) || number,
    hasThumbnail: !!contact.thumbnailPath,
    thumbnailPath: contact.thumbnailPath,
  };
};

/** Reads the device's contacts anew and stores them. */
export const refreshContacts = async () => {
  const contacts = (await addressBook.readAll()).filter(({ phones }) => phones.length).map(toContact);
  AppStorage.setContacts(contacts);
  return contacts;
};

/** Reads the device's contacts in the background. Without access nothing changes, and nobody is called. */
export const loadContacts = (onLoaded?: (contacts: Contact[]) => void, onDone?: () => void) => {
  refreshContacts()
    .then(contacts => {
      onLoaded?.(contacts);
      onDone?.();
    })
    .catch(logError);
};

export const findByMatchingProperties = <Entry extends object>(
  list: readonly Entry[] | null | undefined,
  properties: Partial<Entry>,
) =>
  list?.filter(entry =>
    Object.entries(properties).every(([name, value]) => entry[name as keyof Entry] === value),
  );

type Transfer = { targetMsisdn: string; eventTime: string };
export type MatchedTransfer = Pick<Transfer, 'eventTime'> & { displayName?: string; index: number } & Partial<
    Omit<Contact, 'id'>
  >;

/** The latest five transfers, each with the name of its contact. Without stored contacts they stay as they are. */
export const getMatchedLatestList = async <Latest extends Transfer>(
  transfers: readonly Latest[] | null | undefined,
  onMatched?: (matched: MatchedTransfer[]) => void,
): Promise<readonly (Latest | MatchedTransfer)[]> => {
  const contacts = await AppStorage.getContacts<Contact>();
  if (!contacts) return transfers ?? [];

  const matched = (transfers ?? []).slice(0, 5).map(({ targetMsisdn, eventTime }, index): MatchedTransfer => {
    const number = targetMsisdn.replace(/\s/g, '');
    const contact = contacts.find(known => known.number === number);
    if (!contact) return { displayName: getFormattedMSISDNWithSpaceOnly(targetMsisdn), eventTime, index };
    const { id, ...shown } = contact;
    return { ...shown, eventTime, index };
  });
  onMatched?.(matched);
  return matched;
};

let isPicking = false;

/** Lets the user pick a phone number from the device's contacts. */
export const chooseContact = async (onChosen: (picked: PickedPhone) => void) => {
  if (isPicking) return;
  isPicking = true;
  try {
    const picked = await addressBook.pickPhone();
    if (picked) onChosen(picked);
  } catch (failure) {
    logError(failure);
  } finally {
    isPicking = false;
  }
};
