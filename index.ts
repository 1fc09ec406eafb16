import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { Root } from '@/app/Root';
import { isIos } from '@/services/device/platform';

// Expo Go and the browser show the component named "main", the app's own native projects this one.
AppRegistry.registerComponent(isIos ? 'qelo' : 'tazu', () => Root);
registerRootComponent(Root);
