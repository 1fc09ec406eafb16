import { createNavigationContainerRef, type ParamListBase } from '@react-navigation/native';

/** For code outside the screens. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();
