import { screens as addons } from '@/features/addons/screens';
import { screens as checkout } from '@/features/checkout/screens';
import { screens as delivery } from '@/features/delivery/screens';
import { screens as home } from '@/features/home/screens';
import { screens as lineServices } from '@/features/lineServices/screens';
import { screens as newLine } from '@/features/newLine/screens';
import { screens as numberChoice } from '@/features/numberChoice/screens';
import { screens as payments } from '@/features/payments/screens';
import { screens as plans } from '@/features/plans/screens';
import { screens as portIn } from '@/features/portIn/screens';
import { screens as profile } from '@/features/profile/screens';
import { screens as rewards } from '@/features/rewards/screens';
import { screens as signIn } from '@/features/signIn/screens';
import { screens as topUp } from '@/features/topUp/screens';
import type { Screens } from '@/services/state/feature';
import { GenericError } from '@/ui/screens/GenericError';
import { GenericWebView } from '@/ui/screens/GenericWebView';
import { TabNavigation } from '../navigators/TabNavigation';
import { TopupNavigation } from '../navigators/tabStacks';

const named = {
  GENERIC_ERROR_SCREEN: () => GenericError,
  GENERIC_WEBVIEW: () => GenericWebView,
  ...addons,
  ...checkout,
  ...delivery,
  ...home,
  ...lineServices,
  ...newLine,
  ...numberChoice,
  ...payments,
  ...plans,
  ...portIn,
  ...profile,
  ...rewards,
  ...signIn,
  ...topUp,
};

type Navigators = 'HOME_SCREEN_ROUTE' | 'TOP_UP_STACK';

const navigators: Required<Pick<Screens, Navigators>> = {
  HOME_SCREEN_ROUTE: () => TabNavigation,
  TOP_UP_STACK: () => TopupNavigation,
};

/** The routes that have a screen here. A navigator takes no other. */
export type LaterRoute = Exclude<keyof typeof named, `home/${string}`> | Navigators;

/**
 * Every screen but the first. In the browser they are one file that comes after the start. With one for each feature
 * the start would wait for whatever two of them share, views included.
 */
export const screens: Screens = { ...named, ...navigators };

/** The widgets' catalogue comes with the screens. The bundler leaves it out where this build-time condition is false. */
export const loadGallery = () =>
  __DEV__ || process.env.EXPO_PUBLIC_GALLERY ? require('@/gallery/Gallery').Gallery : undefined;
