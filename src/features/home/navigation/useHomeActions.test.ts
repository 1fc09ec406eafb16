import { renderHook } from '@testing-library/react-native';
import { showAlert } from '@/services/device/alert';
import { emptyContent } from '../state/content';
import { useHomeActions } from './useHomeActions';

const mockNavigate = jest.fn();
jest.mock('@/services/navigation', () => ({ useAppNavigation: () => ({ navigate: mockNavigate }) }));
jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn() }));

test('a link cannot change a plan of three months, nor pay back the price of the plan before it', () => {
  const content = {
    ...emptyContent,
    planCombinations: [],
    usageData: { status: 'active', combinationId: '104' },
    selectedDataObj: { combinationId: '4', price: '25000' },
    enableManageNextMonth: true,
  };
  const actions = renderHook(() => useHomeActions(content, { phoneNo: '7701000023' })).result.current;

  actions.navigateToManageNextMonthScreen();
  expect(showAlert).toHaveBeenCalledTimes(1);
  expect(mockNavigate).not.toHaveBeenCalled();

  actions.navigateTOPlanDownGradeScreen();
  expect(mockNavigate).toHaveBeenCalledWith(
    'DOWNGRADE_PLAN',
    expect.objectContaining({ combinationId: '104', selectedDataObj: {} }),
  );
});
