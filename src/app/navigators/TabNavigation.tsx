import { createBottomTabNavigator, type BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import {
  getFocusedRouteNameFromRoute,
  useIsFocused,
  useNavigationState,
  useRoute,
} from '@react-navigation/native';
import type { ComponentType, ReactElement } from 'react';
import { View } from 'react-native';
import { hasSavedCards } from '@/features/payments/state/cards';
import { requestUserReferralStats } from '@/features/rewards/state/inviteFriends';
import { actionResetTopupAmount, actionTopAndPayClearReducer } from '@/features/topUp/state/topUpAndPay';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { appEventBus } from '@/services/appEventBus';
import { isIos } from '@/services/device/platform';
import { logError } from '@/services/logger';
import { refreshRemoteContent } from '@/services/remoteVariables';
import * as routes from '@/services/routes';
import { type AppState, useAppSelector } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import {
  COLOR_WHITE,
  DISABLE_HOME_CONTROL_COLOR,
  HOME_BOTTOM_TAB_DISABLE_COLOR,
  HOME_BOTTOM_TAB_ENABLED_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images, type Drawing } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { outOfReach } from '@/ui/outOfReach';
import { RouteScreen } from './RouteScreen';
import { fullCard, withBoundary } from './stack';
import { DashboardTabNavigation, HomeNavitor, SettingTabNavigation, TopupNavigation } from './tabStacks';
import { isBarLocked, isTopUpLocked, TopUpTabButton } from './TopUpTabButton';

const Tabs = createBottomTabNavigator();

const areTabsLocked = (state: AppState) =>
  isBarLocked(state) || state.subscriptionReducer.subscriptionDisabled;

/** A tab whose screens go when another is chosen, so that the next visit starts afresh. They stay under a top-up. */
const discardedOnLeave = (Content: ComponentType) =>
  function Discarded() {
    const { key } = useRoute();
    return useNavigationState(({ routes: tabs, index }) => tabs[index].key === key) ? <Content /> : null;
  };

const DashboardTab = discardedOnLeave(DashboardTabNavigation);
const InviteFriendsTab = discardedOnLeave(RouteScreen);

/** In a browser the tabs that are not in front stay in the page. */
function TabPage({ children }: { children: ReactElement }) {
  return (
    <View collapsable={false} style={fullCard} {...(!useIsFocused() && outOfReach)}>
      {withBoundary({ children })}
    </View>
  );
}

type Press = { preventDefault: () => void };

const dropPendingTopUp = () => {
  if ((getState().topupAmountReducer.requiredTopupAmount ?? 0) > 0) dispatchAction(actionResetTopupAmount());
};

const pressTab = (whenOpen?: () => void) => (press: Press) => {
  if (areTabsLocked(getState())) return press.preventDefault();
  dropPendingTopUp();
  whenOpen?.();
};

const pressHome = pressTab(() => {
  appEventBus.emit('navigationBottomTabPressed', routes.HOME_TAB_ROUTE);
  refreshRemoteContent().catch(logError);
});

// The top-up tab is never selected: it opens the top-up stack over the tabs.
const pressTopUp = (press: Press, open: () => void) => {
  press.preventDefault();
  if (!isTopUpLocked(getState())) {
    dropPendingTopUp();
    if (hasSavedCards(getState())) appEventBus.emit('navigationBottomTabPressed', routes.TOPUP_TAB_ROUTE);
    open();
  }
  dispatchAction(actionTopAndPayClearReducer());
};

const pressInviteFriends = pressTab(() => {
  requestUserReferralStats(getState().profileReducer.profile?.externalID);
});

const pressSettings = (press: Press) => {
  pressTab()(press);
  appEventBus.emit('popSettingsNavigationToRoot', '');
};

// A locked tab stays a button: its press tells the open screens to return to their start.
// In a browser a button that takes presses drops "aria-disabled", but keeps the older name.
const announced = (isLocked: boolean) => ({ 'aria-disabled': isLocked, accessibilityDisabled: isLocked });

// For those who have chosen very large letters, an iPhone shows the label in such while a finger rests on the tab.
const named = (label: TextKey): BottomTabNavigationOptions => ({
  tabBarAccessibilityLabel: strings(label),
  tabBarLabel: strings(label),
});

const tab = (
  label: TextKey,
  Icon: Drawing,
  testID: string,
  isLocked: boolean,
): BottomTabNavigationOptions => ({
  ...named(label),
  tabBarButtonTestID: testID,
  // The toolkit would draw the icon twice, in a box too low for it, and move both to other views at every change of tabs.
  tabBarButton: ({ children, style, ...props }) => (
    // The longest label fills a fifth of the narrowest phones.
    <PlatformPressable {...props} {...announced(isLocked)} style={[style, { paddingHorizontal: 0 }]}>
      <Icon
        color={isLocked ? HOME_BOTTOM_TAB_DISABLE_COLOR : HOME_BOTTOM_TAB_ENABLED_COLOR}
        width={normalize(25)}
        height={normalize(24)}
        style={{ marginTop: normalize(15) }}
      />
      <AppText
        style={{
          fontFamily: Gilroy.Bold,
          fontSize: normalize(isIos ? 9 : 10),
          color: isLocked ? DISABLE_HOME_CONTROL_COLOR : VIOLET_COLOR,
        }}
      >
        {strings(label)}
      </AppText>
    </PlatformPressable>
  ),
});

export const TabNavigation = () => {
  const isLocked = useAppSelector(areTabsLocked);
  const isTopUpClosed = useAppSelector(isTopUpLocked);
  const { home, dashboard, invite, setting } = images.svgImages;

  return (
    <Tabs.Navigator
      screenOptions={{
        headerShown: false,
        tabBarStyle: bar,
        tabBarLabelPosition: 'below-icon',
      }}
      screenLayout={({ children }) => <TabPage>{children}</TabPage>}
    >
      <Tabs.Screen
        name={routes.HOME_TAB_ROUTE}
        component={HomeNavitor}
        options={({ route }) => ({
          ...tab('bottom_tab_home', home, 'HomeTabRouteID', isLocked),
          tabBarStyle: getFocusedRouteNameFromRoute(route) === routes.PIN_VOUCHERS ? hiddenBar : bar,
        })}
        listeners={{ tabPress: pressHome }}
      />
      <Tabs.Screen
        name={routes.DASHBOARD_TAB_ROUTE}
        component={DashboardTab}
        options={tab('bottom_tab_dashboard', dashboard, 'DashBoardTabRouteID', isLocked)}
        listeners={{ tabPress: pressTab() }}
      />
      <Tabs.Screen
        name={routes.TOPUP_TAB_ROUTE}
        component={TopupNavigation}
        options={{
          ...named('bottom_tab_topup'),
          tabBarButtonTestID: 'TopUpTabRouteID',
          tabBarButton: ({ children, ...props }) => (
            <PlatformPressable {...props} {...announced(isTopUpClosed)}>
              <TopUpTabButton title={strings('bottom_tab_topup')} backColor={COLOR_WHITE} />
            </PlatformPressable>
          ),
        }}
        listeners={({ navigation }) => ({
          tabPress: press => pressTopUp(press, () => navigation.navigate(routes.TOP_UP_STACK)),
        })}
      />
      <Tabs.Screen
        name={routes.INVITE_FRIENDS_MAIN_SCREEN}
        component={InviteFriendsTab}
        options={tab('bottom_tab_invite_friends', invite, 'InviteFrndsMainScreenID', isLocked)}
        listeners={{ tabPress: pressInviteFriends }}
      />
      <Tabs.Screen
        name={routes.SETTINGS_TAB_ROUTE}
        component={SettingTabNavigation}
        options={tab('bottom_tab_settings', setting, 'SettingsTabRouteID', isLocked)}
        listeners={{ tabPress: pressSettings }}
      />
    </Tabs.Navigator>
  );
};

const bar = {
  backgroundColor: COLOR_WHITE,
  height: normalize(70),
  borderTopWidth: 0,
  borderTopLeftRadius: normalize(20),
  borderTopRightRadius: normalize(20),
};
const hiddenBar = { display: 'none' } as const;
