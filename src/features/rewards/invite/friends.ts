import { isRTL } from '@/i18n/direction';
import { addressBook } from '@/services/device/addressBook';
import { type Contact, refreshContacts } from '@/services/device/contacts';
import { askContactsPermissionAndroid, askContactsPermissionIOS } from '@/services/device/permissions';
import { isIos } from '@/services/device/platform';
import { AppStorage } from '@/services/storage/AppStorage';
import type { Referral } from '../state/inviteFriends';

export type Friend = Partial<Contact> & Referral;

const mayReadOnIos = async () => {
  const access = await addressBook.checkAccess();
  if (access !== 'undefined') return access === 'authorized';
  return new Promise<boolean>(tell =>
    askContactsPermissionIOS(
      () => tell(true),
      () => tell(false),
    ),
  );
};

const mayReadOnAndroid = () =>
  new Promise<boolean>(tell => {
    const refused = () => tell(false);
    askContactsPermissionAndroid(() => tell(true), refused, refused);
  });

/** The user's contacts; none unless he allows it. */
export const readContacts = async () => {
  if (!(await (isIos ? mayReadOnIos() : mayReadOnAndroid()))) return [];
  const stored = await AppStorage.getContacts<Contact>();
  return stored?.length ? stored : refreshContacts();
};

export const withContacts = (referrals: Referral[], contacts: Contact[]): Friend[] =>
  referrals.map(referral => ({
    ...contacts.find(({ number }) => number === String(referral.msisdn)),
    ...referral,
  }));

/** Without leading zeros, and turned round where texts run from right to left. Empty when it is no date. */
export const joinDate = (createdOn?: string | null) => {
  const date = new Date(createdOn ?? NaN);
  if (Number.isNaN(date.getTime())) return '';
  const parts = [date.getDate(), date.getMonth() + 1, date.getFullYear()];
  return (isRTL() ? parts.reverse() : parts).join('/');
};
