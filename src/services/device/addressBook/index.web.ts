import type { AddressBook } from './types';

type Picked = { name?: string[]; tel?: string[] };
type ContactPicker = { select(properties: string[]): Promise<Picked[]> };

/** Some browsers let the user hand over single contacts. None gives the whole address book. */
const picker = () => (navigator as { contacts?: ContactPicker }).contacts;

const checkAccess = async () => (picker() ? 'authorized' : 'denied');

export const addressBook: AddressBook = {
  checkAccess,
  requestAccess: checkAccess,
  readAll: async () => [],
  pickPhone: async () => {
    const [picked] = (await picker()?.select(['name', 'tel'])) ?? [];
    const phones = (picked?.tel ?? []).map(number => ({ number, label: '' }));
    if (!phones.length) return undefined;
    const givenName = picked.name?.[0] ?? '';
    return {
      contact: { id: '', givenName, middleName: '', familyName: '', phones, thumbnailPath: '' },
      selectedPhone: { number: phones[0].number, type: '' },
    };
  },
};
