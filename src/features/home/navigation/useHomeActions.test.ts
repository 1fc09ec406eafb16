import { renderHook } from '@testing-library/react-native';
import { showAlert } from '@/services/device/alert';
import { emptyContent } from '../state/content';
import { useHomeActions } from './useHomeActions';

const mockNavigate = jest.fn();
const mockLocks = { disableControls: false, isLocked: false };
jest.mock('../state/locks', () => ({ useLocks: () => mockLocks }));
jest.mock('@/features/topUp/shared/useTopUpAndPay', () => ({
  openTopUp: ({ navigate }: { navigate: () => void }) => navigate(),
}));
jest.mock('@/services/navigation', () => ({ useAppNavigation: () => ({ navigate: mockNavigate }) }));
jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn() }));

beforeEach(() => {
  jest.clearAllMocks();
  Object.assign(mockLocks, { disableControls: false, isLocked: false });
});

test.each([
  ['suspended', { isLocked: true }, 1],
  ['closed', { isLocked: true, disableControls: true }, 0],
])('on a %s line nothing leads past the locks of the buttons', (_, locks, topUps) => {
  Object.assign(mockLocks, locks);
  const { result } = renderHook(() => useHomeActions(emptyContent, { phoneNo: '7701000004' }));
  const { openZendesk, navigateToTopUpScreen, ...others } = result.current;
  for (const open of Object.values(others)) (open as () => void)();
  expect(mockNavigate).not.toHaveBeenCalled();
  navigateToTopUpScreen();
  expect(mockNavigate).toHaveBeenCalledTimes(topUps);
});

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
