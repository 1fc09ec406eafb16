import type { RouteProp } from '@react-navigation/native';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import type { Navigation } from '../headers/headerActions';
import { ErrorPage } from './ErrorPage';

/** The screen to open again, with the parameters that it had. */
type Params = { Page: { screenName: string; [param: string]: unknown } | undefined };
type Props = { navigation: Navigation; route: RouteProp<Params> };

/** Stands where a screen failed, and opens it again. */
export function GenericError({ navigation, route }: Props) {
  const params = route.params ?? { screenName: ONBORDING_HOME_ROUTE_REVAMP };
  const tryAgain = () => {
    navigation.goBack();
    navigation.navigate(params.screenName, { ...params });
  };

  return <ErrorPage navigation={navigation} onTryAgain={tryAgain} />;
}
