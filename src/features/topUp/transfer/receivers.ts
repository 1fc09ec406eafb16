import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { isPlanUnlimitedBasedOnDataValue, readCombinations } from '@/features/catalogue/state/plans';
import type { UsageData } from '@/features/line/state/usage';
import { BYOP, DATA_GENERIC_CLASS_NAME } from '@/services/constants/products';
import { type Contact, formatContactNumberNoPlus } from '@/services/device/contacts';
import { localDigits } from '@/services/format/phoneNumbers';
import { digitsOf } from '@/ui/inputs/cleaning';

/** A contact or the receiver of an earlier transfer. Without a number, its name is one. */
type Chosen = { displayName?: string; number?: string };

/** Somebody chosen, or the digits that have been typed. */
export type Receiver = Chosen | string;

export const MOST_DIGITS = 11;

/** 078 40 123 456 */
export const groupDigits = (digits: string) =>
  digits && digits.replace(formatContactNumberNoPlus, '$1\u00a0$2\u00a0$3\u00a0$4');

/** The ten digits for the server, which knows itself what numbers there are. Nothing while some are missing. */
export const getValidDigitsFromTransferNumber = (text: string) =>
  /^0?([1-9]\d{9})$/.exec(localDigits(text) ?? '')?.[1];

export const matchInputWithContacts = (typed: string, contacts: readonly Contact[]) =>
  contacts.filter(({ number }) => number === getValidDigitsFromTransferNumber(typed)).pop();

/** The number as it is shown and reported. */
export const formatNumber = (receiver: Receiver) => {
  if (typeof receiver === 'string') return groupDigits(receiver);
  const { number, displayName = '' } = receiver;
  return number ? (/^\D*\+/.test(number) ? '+' : '') + digitsOf(number) : displayName;
};

export const findDataLine = ({ plan }: UsageData) =>
  plan?.planDetails
    ?.filter(({ parentName, className }) => parentName === BYOP && className === DATA_GENERIC_CLASS_NAME)
    .pop();

/** Whether the receiver's plan is known to have a limited amount of data. */
export const dataMapper = (items: readonly ProductCatalogueItem[], planItem: unknown, usage: UsageData) => {
  const item = items.find(({ CatalogItemId }) => String(CatalogItemId) === String(planItem));
  const inForce = usage.isManageNextMonth ? usage.combinationIdOld : usage.combinationId;
  const plan = (['ByobCombinations', 'LongTermCombinations'] as const)
    .flatMap(name => readCombinations(item, name) ?? [])
    .find(({ combinationId }) => combinationId === inForce);
  return !!plan && !isPlanUnlimitedBasedOnDataValue(plan.data);
};
