import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '../store';
import { TabNavigation } from './TabNavigation';

jest.mock('./RouteScreen', () => ({ RouteScreen: () => null, HomeRouteScreen: () => null }));

test('a tab is called the same aloud and in the large letters that an iPhone shows under a resting finger', () => {
  render(
    <Provider store={store}>
      <NavigationContainer>
        <TabNavigation />
      </NavigationContainer>
    </Provider>,
  );
  for (const name of ['Home', 'Dashboards', 'Top-up', 'Invite friends', 'Settings'])
    expect(screen.getByLabelText(name).props.accessibilityLargeContentTitle).toBe(name);
});
