import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { Root } from '@/app/Root';
import { isIos } from '@/services/device/platform';

const isGalleryAsked = () => new URLSearchParams(globalThis.location?.search).has('gallery');

// Written out, because the bundler leaves out what this build-time condition excludes: the widgets' catalogue.
if ((__DEV__ || process.env.EXPO_PUBLIC_GALLERY) && isGalleryAsked()) {
  registerRootComponent(require('@/gallery/Gallery').Gallery);
} else {
  // Expo Go and the browser show the component named "main", the app's own native projects this one.
  AppRegistry.registerComponent(isIos ? 'qelo' : 'tazu', () => Root);
  registerRootComponent(Root);
}
