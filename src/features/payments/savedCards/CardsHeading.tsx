import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { PAYMENT_OPTIONS_BORDER_COLOR } from '@/theme/colors';
import { images } from '@/theme/images';
import { Heading, Method } from '../shared/pageParts';

const { PaymentSettingsCard } = images.svgImages.paymentSettings;

type Props = { headingTestID: string; methodTestID: string; hasDivider?: boolean };

export const CardsHeading = ({ headingTestID, methodTestID, hasDivider = true }: Props) => (
  <>
    <Heading testID={headingTestID}>{strings('payment_settings_preferred_payment_method_text')}</Heading>
    <Method
      picture={<PaymentSettingsCard width={24} height={24} />}
      text={strings('payment_settings_credit_or_debit_card_text')}
      testID={methodTestID}
    />
    {hasDivider && <View style={styles.divider} />}
  </>
);

const styles = StyleSheet.create({ divider: { height: 1, backgroundColor: PAYMENT_OPTIONS_BORDER_COLOR } });
