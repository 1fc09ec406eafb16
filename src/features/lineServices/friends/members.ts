import type { PickedPhone } from '@/services/device/addressBook/types';
import { getDisplayNameOfContact } from '@/services/device/contacts';
import { getAvatarImageUrl } from '@/services/endpoints';
import { encodeText } from '@/services/format/encodeText';
import { phoneNumberOf } from '@/services/format/phoneNumbers';
import { areListsEqual } from '@/services/format/records';
import { getAuthenticationToken } from '@/services/identity/tokens';
import { images } from '@/theme/images';
import { digitsOf } from '@/ui/inputs/cleaning';
import type { CugMember } from '../state/friendsAndFamily';

const MOST_MEMBERS = 5;

/** The list as it is edited on the device, beside what the server holds. */
export type Group = { local: CugMember[]; confirmed: CugMember[]; availableTokens: number };

export const getImageSourceForMember = ({ image, avatarId }: CugMember) => {
  if (image) return { uri: `data:image/gif;base64,${image}` };
  if (!avatarId) return images.user;
  const headers = { Authorization: `Bearer ${getAuthenticationToken()}` };
  return { uri: getAvatarImageUrl() + encodeText(avatarId), headers };
};

const areMembersEqual = (first: CugMember, second: CugMember) => first.msisdn === second.msisdn;
const compareMembers = (first: CugMember, second: CugMember) => (first.msisdn > second.msisdn ? -1 : 1);
const sorted = (members: CugMember[]) => [...members].sort(compareMembers);

export const findMember = (members: CugMember[], wanted: CugMember) =>
  members.find(member => areMembersEqual(member, wanted));

/** Only the numbers count, in whatever order. */
export const hasChanges = ({ local, confirmed }: Group) =>
  !areListsEqual(sorted(local), sorted(confirmed), areMembersEqual);

export const tokensLeft = ({ local, availableTokens }: Group) =>
  Math.max(0, availableTokens - local.filter(({ isLocal }) => isLocal).length);

export const hasRoom = (group: Group) => tokensLeft(group) > 0 && group.local.length < MOST_MEMBERS;

/** The friend whom the user has picked; nothing without a name or a number, and for the subscriber himself. */
export const readPick = (
  { contact, selectedPhone }: PickedPhone,
  ownNumber?: string,
): CugMember | undefined => {
  const name = getDisplayNameOfContact(contact);
  const msisdn = phoneNumberOf(selectedPhone.number) ?? digitsOf(selectedPhone.number);
  return name && msisdn && msisdn !== ownNumber ? { name, msisdn } : undefined;
};

/** The list with this friend, if he may join it. A confirmed member comes back as he was, and costs no token. */
export const withFriend = (group: Group, friend: CugMember) =>
  findMember(group.local, friend) || !hasRoom(group)
    ? group.local
    : [...group.local, findMember(group.confirmed, friend) ?? { ...friend, isLocal: true }];
