import { untilFetched } from '@/services/untilFetched';
import { startUp } from '../startUp';
import { isGalleryAsked } from './isGalleryAsked';

// What `import()` needs. Usually it comes with `expo`, but that would bring the views along.
require('expo/src/async-require/index');

if (__DEV__) require('./views');
else {
  // Asked for first, so that the views come even if the start-up fails.
  untilFetched(() => import('./views'));
  if (!isGalleryAsked()) startUp();
}
