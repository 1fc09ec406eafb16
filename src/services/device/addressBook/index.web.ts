import { askForContact } from './askForContact';
import type { AddressBook } from './types';

type Picked = { name?: string[]; tel?: string[] };
type ContactPicker = { select(properties: string[]): Promise<Picked[]> };

/** Some browsers let the user hand over single contacts. None gives the whole address book. */
const pick = async () => {
  const picker = (navigator as { contacts?: ContactPicker }).contacts;
  // Their picker refuses to open from a frame.
  if (!picker || window !== window.top) return askForContact();
  const [picked] = await picker.select(['name', 'tel']);
  return picked?.tel?.length ? { name: picked.name?.[0] ?? '', number: picked.tel[0] } : undefined;
};

export const addressBook: AddressBook = {
  checkAccess: async () => 'authorized',
  requestAccess: async () => 'authorized',
  readAll: async () => [],
  pickPhone: async () => {
    const picked = await pick();
    if (!picked) return undefined;
    const { name: givenName, number } = picked;
    const phones = [{ number, label: '' }];
    return {
      contact: { id: '', givenName, middleName: '', familyName: '', phones, thumbnailPath: '' },
      selectedPhone: { number, type: '' },
    };
  },
};
