import { registerRootComponent } from 'expo';
import { lazy } from 'react';
import { AppRegistry } from 'react-native';
import { Root } from '@/app/Root';
import { isIos } from '@/services/device/platform';

const isGalleryAsked = () => new URLSearchParams(globalThis.location?.search).has('gallery');

if ((__DEV__ || process.env.EXPO_PUBLIC_GALLERY) && isGalleryAsked()) {
  registerRootComponent(
    lazy(async () => ({ default: (await import('@/app/laterScreens/all')).loadGallery() })),
  );
} else {
  // Expo Go and the browser show the component named "main", the app's own native projects this one.
  AppRegistry.registerComponent(isIos ? 'qelo' : 'tazu', () => Root);
  registerRootComponent(Root);
}
