import { useMemo, useState } from 'react';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { NUMBER_CATEGORY_TYPE } from '@/services/constants/products';
import { BRONZE, FREE, GOLD, type NumberRecord, SILVER } from '../numberRecord';

/** The pills in their order. "All" has no category. */
export const filters = [
  { text: 'all_text', testId: 'cmonFilterAllId' },
  {
    category: BRONZE,
    text: 'bronze_text',
    testId: 'cmonFilterBronzeId',
    categoryName: NUMBER_CATEGORY_TYPE.BRONZE,
  },
  {
    category: SILVER,
    text: 'silver_text',
    testId: 'cmonFilterSilverId',
    categoryName: NUMBER_CATEGORY_TYPE.SILVER,
  },
  {
    category: GOLD,
    text: 'gold_text',
    testId: 'cmonFilterGoldId',
    categoryName: NUMBER_CATEGORY_TYPE.GOLD,
  },
  { category: FREE, text: 'onboarding_select_msisdn_my_own_number_free_text', testId: 'cmonFilterFreeId' },
] as const;

export type Filter = (typeof filters)[number];

const [all] = filters;

/** A category tells of itself whenever its pill turns on or off. */
const tellOfSwitch = (filter: Filter) => {
  if (filter === all) return;
  trackEvent(strings('event_vip_filter_set'), { category: strings(filter.text) });
  if ('categoryName' in filter) trackEvent(strings('event_vip_category_selected'));
};

/** One pill is on at any time. A priced category can be missing from the latest list. */
export const useCategoryFilter = (numbersList: NumberRecord[] | null) => {
  const [filter, setFilter] = useState<Filter>(all);

  const select = (selected: Filter) => {
    tellOfSwitch(filter);
    tellOfSwitch(selected);
    setFilter(selected);
  };

  const isCategoryMissing = useMemo(
    () =>
      'categoryName' in filter &&
      !!numbersList &&
      !numbersList.some(({ categoryName }) => categoryName === filter.categoryName),
    [numbersList, filter],
  );

  return { filter, select, isCategoryMissing };
};
