import { createAction } from '@reduxjs/toolkit';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { lastingSlice, slice } from './slice';

/** Where the app stands. Only `NAVIGATION_LOGGED_IN_STATE` tells the two root navigators apart. */
export const NAVIGATION_INITIAL_STATE = 0;
export const NAVIGATION_PILLERS_STATE = 1;
export const NAVIGATION_HOME_STATE = 2;
export const NAVIGATION_LOGGED_IN_STATE = 3;

export const updateNavigationState = createAction<number>('ACTION_UPDATE_NAVIGATION_STATE');

export const navigationReducer = lastingSlice({ navigationState: NAVIGATION_INITIAL_STATE as number }, on => {
  on(updateNavigationState, navigationState => ({ navigationState }));
});

type SafeAreaColors = { topSafeAreaColor: string; bottomSafeAreaColor: string };

export const updateStatusBarColor = createAction<SafeAreaColors>('ACTION_UPDATE_STATUSBAR_COLOR');

const colors: { safeAreaColor: SafeAreaColors } = {
  safeAreaColor: { topSafeAreaColor: COLOR_TIME_SLOT, bottomSafeAreaColor: COLOR_TIME_SLOT },
};

export const changeStatusbarReducer = lastingSlice(colors, on => {
  on(updateStatusBarColor, safeAreaColor => ({ safeAreaColor }));
});

export const APP_REDUX_EVENTS_ENUM = { msisdnReleased: 'msisdnReleased' } as const;

type AppEvent = { eventType: string | null; eventData: unknown };

const emitted = createAction<AppEvent>('ACTION_REDUX_APP_EVENT');
export const actionEmitAppEvent = (eventType: string, eventData?: unknown) =>
  emitted({ eventType, eventData });
export const actionEmitAppEventClear = createAction('ACTION_REDUX_APP_EVENT_CLEAR');

const noEvent: AppEvent = { eventType: null, eventData: null };

/** At most one event, which waits in the store until its screen comes to the front. */
export const eventsReducer = slice(noEvent, on => {
  on(emitted, event => event);
  on(actionEmitAppEventClear, noEvent);
});
