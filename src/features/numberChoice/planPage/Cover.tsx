import { ActivityIndicator, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { VIOLET_COLOR } from '@/theme/colors';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import { planSelectionStyles as styles } from './planSelectionStyles';

type Props = { isBusy: boolean; onTryAgain: () => void };

/** Lies over the plans until they and the cart are known. */
export const Cover = ({ isBusy, onTryAgain }: Props) => (
  <View style={styles.loaderView}>
    {isBusy ? (
      <ActivityIndicator
        size="large"
        style={styles.loaderStyle1}
        accessibilityLabel={strings('loader_loading_message')}
        color={VIOLET_COLOR}
      />
    ) : (
      <GenericErrorRetryView onRetry={onTryAgain} />
    )}
  </View>
);
