import { renderHook } from '@testing-library/react-native';
import { showAlert } from '@/services/device/alert';
import { startStore } from '@/testing/startStore';
import { emptyContent, type HomeContent } from '../state/content';
import { useHomeActions } from './useHomeActions';

const mockNavigate = jest.fn();
const mockLocks = { disableControls: false, isLocked: false };
jest.mock('../state/locks', () => ({ useLocks: () => mockLocks }));
jest.mock('@/services/navigation', () => ({ useAppNavigation: () => ({ navigate: mockNavigate }) }));
jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn() }));

const actionsFor = (content: Partial<HomeContent>, locks = { disableControls: false, isLocked: false }) => {
  mockNavigate.mockClear();
  Object.assign(mockLocks, locks);
  return renderHook(() => useHomeActions({ ...emptyContent, ...content }, { phoneNo: '7701000023' })).result
    .current;
};

test.each([
  ['suspended', { isLocked: true, disableControls: false }, ['HOME_SCREEN_ROUTE', 'TOP_UP_STACK']],
  ['closed', { isLocked: true, disableControls: true }, []],
])('on a %s line links and invitations open no more than the buttons', (_, locks, opened) => {
  startStore();
  const actions = actionsFor({}, locks);
  actions.gotoManageAddons();
  actions.openSettings();
  actions.navigateToTopUpScreen();
  expect(mockNavigate.mock.calls.map(([route]) => route)).toEqual(opened);
});

test('a link cannot change a plan of three months', () => {
  const actions = actionsFor({
    planCombinations: [],
    usageData: { status: 'active', combinationId: '104' },
    enableManageNextMonth: true,
  });
  actions.navigateToManageNextMonthScreen();
  expect(showAlert).toHaveBeenCalledTimes(1);
  expect(mockNavigate).not.toHaveBeenCalled();
});
