import { useRoute } from '@react-navigation/native';
import { OnBoardingHomeRevamp } from '@/features/numberChoice/firstScreen/OnBoardingHomeRevamp';
import { ONBORDING_HOME_ROUTE_REVAMP, type RouteName } from '@/services/routes';
import { useLaterScreens } from '../laterScreens';
import { Waiting } from '../Waiting';

const screenOfRoute = (isInHomeStack: boolean) =>
  function ScreenOfRoute(props: object) {
    const name = useRoute().name as RouteName;
    const screens = useLaterScreens();

    if (name === ONBORDING_HOME_ROUTE_REVAMP) return <OnBoardingHomeRevamp {...props} />;
    if (!screens) return <Waiting />;
    const named = (isInHomeStack && screens[`home/${name}`]) || screens[name];
    const Screen = named!();
    return <Screen {...props} />;
  };

/** The screen that a feature names for the route, and the waiting ring until it is fetched. */
export const RouteScreen = screenOfRoute(false);
export const HomeRouteScreen = screenOfRoute(true);
