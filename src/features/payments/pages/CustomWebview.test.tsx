import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { WebView } from 'react-native-webview';
import { startStore } from '@/testing/startStore';
import { CustomWebview } from './CustomWebview';

const { Navigator, Screen } = createStackNavigator<any>();

test("a bank's page that fails says so once, and goes back once", () => {
  startStore({});
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue(undefined);
  const navigation = createNavigationContainerRef<any>();
  const routes = ['HOME', 'PAYMENT_OPTIONS', 'CustomWebview'].map(name => ({ name }));
  render(
    <NavigationContainer ref={navigation} initialState={{ index: 2, routes }}>
      <Navigator screenOptions={{ animation: 'none' }}>
        <Screen name="HOME">{() => null}</Screen>
        <Screen name="PAYMENT_OPTIONS">{() => null}</Screen>
        <Screen name="CustomWebview" component={CustomWebview as any} />
      </Navigator>
    </NavigationContainer>,
  );

  const { onError } = screen.UNSAFE_getByType(WebView).props;
  for (let times = 0; times < 2; times++)
    act(() => onError({ nativeEvent: { url: 'https://bank.example/' } }));
  expect(alert).toHaveBeenCalledTimes(1);
  expect(navigation.getCurrentRoute()?.name).toBe('PAYMENT_OPTIONS');
});
