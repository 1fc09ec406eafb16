import type { DeviceContact } from './types';

type Name = Pick<DeviceContact, 'givenName' | 'middleName' | 'familyName'>;

export const getDisplayNameOfContact = ({ givenName, middleName, familyName }: Name) =>
  [givenName, ...[middleName, familyName].filter(name => name.trim())].join(' ');
