import dayjs from 'dayjs';

/** A deep copy of JSON data. */
export const cloneJSON = <Data>(data: Data): Data => data && JSON.parse(JSON.stringify(data));

export const areListsEqual = <Item>(
  first: readonly Item[],
  second: readonly Item[],
  isEqual: (a: Item, b: Item) => boolean = (a, b) => a === b,
) => first.length === second.length && first.every((item, index) => isEqual(item, second[index]));

export const divedeArrayIntoChunks = <Item>(list: readonly Item[], size: number) =>
  Array.from({ length: Math.ceil(list.length / size) }, (_, index) =>
    list.slice(index * size, (index + 1) * size),
  );

/** The catalogue items that the subscriber may buy. */
export const getThresholdMetCatalogItems = <Item extends { IsThresholdMet?: string }>(
  items: readonly Item[] | null | undefined,
) => items?.filter(item => item.IsThresholdMet === 'true');

/** How many screens to remove to get back to a route. `routes` begins with the bottom one. */
export const getRouteTillPopThePage = (
  routeName: string | undefined,
  routes: readonly { name: string }[],
  isIncluded = false,
) => {
  const position = routes.findIndex(({ name }) => name === routeName);
  if (position <= 0) return 0;
  return routes.length - position - 1 + (isIncluded ? 1 : 0);
};

type KycRecord = {
  kyc1Status?: string | null;
  kyc2Status?: string | null;
  kyc2RejectionReason?: { docStatus?: string; rejectionReason?: string } | null;
  /** The day by which the first check had to be completed. */
  finalKyc1ExpectedDuration?: string | null;
};

/** Whether the identity-document check has barred the line. */
export const isLineBarred = (kyc: KycRecord | null | undefined) => {
  if (!kyc) return false;
  const { kyc1Status, kyc2Status, kyc2RejectionReason, finalKyc1ExpectedDuration } = kyc;
  if (kyc1Status === 'ACCEPTED' && (!kyc2Status || kyc2Status === 'ACCEPTED')) return false;
  if (kyc2Status === 'REJECTED' && kyc2RejectionReason?.docStatus === 'REJECTED') return true;
  return !!finalKyc1ExpectedDuration && dayjs(finalKyc1ExpectedDuration).isBefore(dayjs(), 'day');
};
