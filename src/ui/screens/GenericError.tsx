import type { RouteProp } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { ONBORDING_HOME_ROUTE_REVAMP } from '@/services/routes';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { FocusAwareStatusBar } from '../FocusAwareStatusBar';
import type { Navigation } from '../headers/headerActions';
import { LoginHeader } from '../headers/LoginHeader';
import { Trouble } from './Trouble';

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

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="dark-content" backgroundColor={COLOR_TIME_SLOT} />
      <LoginHeader
        navigation={navigation}
        careVisible
        rootViewStyle={styles.header}
        backIconStyle={styles.back}
      />
      <Trouble
        title={strings('whoops')}
        message={strings('something_went_wrong')}
        messageStyle={styles.message}
        onTryAgain={tryAgain}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingHorizontal: normalize(20), backgroundColor: COLOR_TIME_SLOT },
  header: { paddingHorizontal: 0 },
  back: { marginStart: 0 },
  message: { marginTop: normalize(4) },
});
