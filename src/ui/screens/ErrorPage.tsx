import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { FocusAwareStatusBar } from '../FocusAwareStatusBar';
import { LoginHeader, type LoginHeaderProps } from '../headers/LoginHeader';
import { Trouble } from './Trouble';

type Props = Pick<LoginHeaderProps, 'navigation' | 'backVisible' | 'showLogoutProps'> & {
  onTryAgain: () => void;
};

export const ErrorPage = ({ onTryAgain, ...header }: Props) => (
  <View style={styles.page}>
    <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
    <LoginHeader {...header} careVisible rootViewStyle={styles.header} backIconStyle={styles.back} />
    <Trouble
      title={strings('whoops')}
      message={strings('something_went_wrong')}
      messageStyle={styles.message}
      onTryAgain={onTryAgain}
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingHorizontal: normalize(20), backgroundColor: COLOR_TIME_SLOT },
  header: { paddingHorizontal: 0 },
  back: { marginStart: 0 },
  message: { marginTop: normalize(4) },
});
