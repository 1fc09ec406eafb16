import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { startStore } from '@/testing/startStore';
import { usePlanPickers } from './usePlanPickers';

const plans = ['5', '15'].map(data => ({
  combinationId: data,
  data,
  voice: '100',
  display: '1',
  suggested: '1',
}));
const MetadataList = [{ Name: 'ByobCombinations', Value: JSON.stringify(plans) }];
const response = { Results: [{ CatalogItemId: '1', TemplateAttr: { OfferType: 'Base' }, MetadataList }] };

test('the plan that is marked in the short list is taken, though the pickers were turned since', () => {
  const store = startStore({ planSelectionReducer: { response } });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(() => usePlanPickers('5'), { wrapper });
  act(() => result.current.rowToggleSelection(plans[1] as PlanCombination));
  act(() => result.current.data.onIndexChange(0));
  expect(result.current.plan?.data).toBe('5');
  act(() => result.current.showTab('suggested'));
  expect(result.current.plan?.data).toBe('15');
});
