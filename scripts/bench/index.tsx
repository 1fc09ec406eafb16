import AsyncStorage from '@react-native-async-storage/async-storage';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import { persistReducer, persistStore } from 'redux-persist';
import { PersistGate } from 'redux-persist/integration/react';
import createSagaMiddleware from 'redux-saga';

// The same stack as the app's, with one screen and nothing to do.
const tasks = createSagaMiddleware();
const store = configureStore({
  reducer: persistReducer({ key: 'root', storage: AsyncStorage }, (state = {}) => state),
  middleware: () => [tasks] as any,
});
const persistor = persistStore(store);
tasks.run(function* () {});

const { Navigator, Screen } = createStackNavigator();

const Empty = () => (
  <View>
    <Text testID="firstScreen">Empty</Text>
  </View>
);

registerRootComponent(() => (
  <Provider store={store}>
    <GestureHandlerRootView style={{ flex: 1 }}>
      <PersistGate persistor={persistor}>
        <NavigationContainer>
          <Navigator screenOptions={{ headerShown: false }}>
            <Screen name="empty" component={Empty} />
          </Navigator>
        </NavigationContainer>
      </PersistGate>
    </GestureHandlerRootView>
  </Provider>
));
