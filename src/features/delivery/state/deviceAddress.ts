import type { LoosePoint } from '@/services/maps/points';
import { AppStorage } from '@/services/storage/AppStorage';
import { getRecipientId } from './identity';

/** The address that this device last sent. `landMard` is the apartment number. */
export type SavedDeliveryAddress = LoosePoint &
  Partial<
    Record<'street' | 'building' | 'landMard' | 'mobileNumber' | 'comment' | 'province' | 'city', string>
  >;

/** The address that this device last sent; nothing when there is none, or when it cannot be read. */
export const readDeviceAddress = async (isInAppp?: boolean): Promise<SavedDeliveryAddress | undefined> => {
  try {
    const stored = await AppStorage.getUserAddressData(await getRecipientId(isInAppp));
    return JSON.parse(stored ?? 'null') ?? undefined;
  } catch {
    return undefined;
  }
};

export const keepDeviceAddress = async (isInAppp: boolean | undefined, address: SavedDeliveryAddress) =>
  AppStorage.saveUserAddressData(await getRecipientId(isInAppp), address);

/** The address as analytics events carry it. */
export const addressLine = ({ street, building, landMard }: SavedDeliveryAddress) =>
  [street, building, ...(landMard ? [landMard] : [])].join(', ');
