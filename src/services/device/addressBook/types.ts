export type Phone = { number: string; label: string };

/** A contact as the device keeps it. */
export type DeviceContact = {
  id: string;
  givenName: string;
  middleName: string;
  familyName: string;
  phones: Phone[];
  /** Empty when there is no picture. */
  thumbnailPath: string;
};

export type PickedPhone = { contact: DeviceContact; selectedPhone: { number: string; type: string } };

export type ContactsAccess = 'authorized' | 'denied' | 'undefined';

export interface AddressBook {
  checkAccess(): Promise<ContactsAccess>;
  requestAccess(): Promise<ContactsAccess>;
  readAll(): Promise<DeviceContact[]>;
  /** Lets the user pick one phone number. Nothing when the user cancels. */
  pickPhone(): Promise<PickedPhone | undefined>;
}
