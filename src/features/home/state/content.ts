import type { PlanCombination, ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import type { ActiveAddon, ActiveAddonGroup } from '@/features/line/state/activeAddons';
import { noBoosters, readAllowances, readSisterPlans } from '@/features/line/state/allowances';
import type { PlanUsage, UsageData, UsageLine } from '@/features/line/state/usage';
import { DAYS_PER_MONTH, LONG_TERM_DAYS } from '@/services/constants/products';
import { dateLibrary, getDaysDiffFromTwoDates } from '@/services/format/dates';

/** What the home screen shows: one usage answer, read with the catalogue of its time. */
export type HomeContent = {
  usageData: UsageData | null;
  productCatalogList: readonly ProductCatalogueItem[];
  byop?: PlanUsage;
  boosters: typeof noBoosters;
  addonList: ActiveAddon[];
  internationalAddonsList: ActiveAddonGroup[];
  activeOfferList: UsageLine[];
  planCombinations?: PlanCombination[];
  /** True: the next month's plan is locked, because the plan runs for longer. */
  enableManageNextMonth: boolean;
};

export const emptyContent: HomeContent = {
  usageData: null,
  productCatalogList: [],
  boosters: noBoosters,
  addonList: [],
  internationalAddonsList: [],
  activeOfferList: [],
  enableManageNextMonth: false,
};

/** A plan of three months is locked until its last month. Between the two answers nothing changes. */
const getLongTermLock = (usageData: UsageData, isLocked: boolean) => {
  const { byobEndTime, isManageNextMonth, purchaseTime, expiryDate } = usageData;
  if (!byobEndTime || isManageNextMonth) return false;
  const isLongTerm =
    getDaysDiffFromTwoDates(purchaseTime, byobEndTime) >= Number(LONG_TERM_DAYS) &&
    dateLibrary(byobEndTime).isAfter(expiryDate) &&
    getDaysDiffFromTwoDates(Date.now(), byobEndTime) >= DAYS_PER_MONTH;
  return isLongTerm || isLocked;
};

/** What the home screen shows of a usage answer. */
export const usageDataMapper = (
  usageData: UsageData,
  productCatalogList: readonly ProductCatalogueItem[],
  previous: HomeContent,
): HomeContent => {
  const lines = readAllowances(usageData, productCatalogList);
  return {
    ...previous,
    ...lines,
    planCombinations: readSisterPlans(lines.byop, productCatalogList) ?? previous.planCombinations,
    usageData,
    productCatalogList,
    enableManageNextMonth: getLongTermLock(usageData, previous.enableManageNextMonth),
  };
};

const readDay = (day?: string) => dateLibrary(day ?? null, 'MMM DD YYYY', 'en');

const lastsAMonth = ({ transformedStartDate, transformedExpiryDate }: UsageLine) =>
  readDay(transformedExpiryDate).diff(readDay(transformedStartDate), 'day') === DAYS_PER_MONTH;

/** The add-ons whose renewal the settings can switch. */
export const getRenewableAddons = ({ addonList, internationalAddonsList }: HomeContent) => [
  ...addonList,
  ...internationalAddonsList.map(({ data: [first] }) => first).filter(lastsAMonth),
];
