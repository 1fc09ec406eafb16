import { registerRootComponent } from 'expo';
import { lazy } from 'react';
import { AppRegistry } from 'react-native';
import { isIos } from '@/services/device/platform';
import { Root } from '../Root';
import { isGalleryAsked } from './isGalleryAsked';

if (isGalleryAsked()) {
  registerRootComponent(lazy(async () => ({ default: (await import('../laterScreens/all')).loadGallery() })));
} else {
  // Expo Go and the browser show the component named "main", the app's own native projects this one.
  AppRegistry.registerComponent(isIos ? 'qelo' : 'tazu', () => Root);
  registerRootComponent(Root);
}
