import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { startStore } from '@/testing/startStore';
import { PlanScroller } from './PlanScroller';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const planList = ['100', '300'].map(voice => ({ combinationId: voice, data: '5', voice }) as PlanCombination);
const { Navigator, Screen } = createStackNavigator();

test('the plan is bought to which an arrow led, though a busy phone tells of both taps at once', () => {
  const onConfirm = jest.fn();
  const page = { planList, isLongTermPlan: false, currentBalance: 0, isPlanPurchaseError: false, onConfirm };
  render(
    <Provider store={startStore({})}>
      <NavigationContainer>
        <Navigator>
          <Screen name="plans">
            {() => (
              <PlanScroller {...page} isWaiting={false}>
                {null}
              </PlanScroller>
            )}
          </Screen>
        </Navigator>
      </NavigationContainer>
    </Provider>,
  );
  act(() => {
    fireEvent.press(screen.getAllByTestId('itemScrollerUpID')[1]);
    fireEvent.press(screen.getByTestId('PlanScrollerTopAndSubscribeID'));
  });
  act(() => jest.advanceTimersByTime(0));
  expect(onConfirm.mock.calls).toEqual([[planList[1]]]);
});
