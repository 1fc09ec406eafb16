import AsyncStorage from '@react-native-async-storage/async-storage';
import { dispatchAction, persistedStateIsStored, stateFulfils } from '@/services/state/handle';
import { updateNavigationState } from '@/services/state/shell';
import { storedSlicesAreRestored } from './store';

test('what was changed last is on the device once the storing has ended', async () => {
  await storedSlicesAreRestored;
  dispatchAction(updateNavigationState(2));
  await stateFulfils(state => state.navigationReducer.navigationState === 2);
  await persistedStateIsStored();
  expect(await AsyncStorage.getItem('persist:navigation')).toContain('"navigationState":"2"');
});
