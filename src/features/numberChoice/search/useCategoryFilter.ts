import { useCallback, useMemo, useState } from 'react';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { BRONZE, FREE, GOLD, type NumberRecord, SILVER } from '../state/numberRecord';

/** The pills in their order. "All" has no category. */
export const filters = [
  { text: 'all_text', testId: 'cmonFilterAllId' },
  { category: BRONZE, text: 'bronze_text', testId: 'cmonFilterBronzeId', isPriced: true },
  { category: SILVER, text: 'silver_text', testId: 'cmonFilterSilverId', isPriced: true },
  { category: GOLD, text: 'gold_text', testId: 'cmonFilterGoldId', isPriced: true },
  { category: FREE, text: 'onboarding_select_msisdn_my_own_number_free_text', testId: 'cmonFilterFreeId' },
] as const;

export type Filter = (typeof filters)[number];

const [all] = filters;

const PAGE = 50;

/** A category tells of itself whenever its pill turns on or off. */
const tellOfSwitch = (filter: Filter) => {
  if (filter === all) return;
  trackEvent(strings('event_vip_filter_set'), { category: strings(filter.text) });
  if ('isPriced' in filter) trackEvent(strings('event_vip_category_selected'));
};

/** One pill is on at any time. Its numbers show a page at a time; a priced category can be missing from the list. */
export const useCategoryFilter = (numbersList: NumberRecord[] | null) => {
  const [filter, setFilter] = useState<Filter>(all);
  const rows = useMemo(
    () =>
      (numbersList ?? [])
        .map((number, index) => ({ number, index }))
        .filter(({ number }) => !('category' in filter) || Number(number.category) === filter.category),
    [numbersList, filter],
  );
  const [shown, setShown] = useState({ of: rows, count: PAGE });
  const count = shown.of === rows ? shown.count : PAGE;

  const select = (selected: Filter) => {
    tellOfSwitch(filter);
    tellOfSwitch(selected);
    setFilter(selected);
  };

  return {
    filter,
    select,
    isCategoryMissing: 'isPriced' in filter && !!numbersList && !rows.length,
    spliceNumberList: useMemo(() => rows.slice(0, count), [rows, count]),
    isLoadMoreExists: count < rows.length,
    loadNumberChunk: useCallback(() => setShown({ of: rows, count: count + PAGE }), [rows, count]),
  };
};
