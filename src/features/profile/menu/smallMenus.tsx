import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { NOTIFICATION_SETTING, PREFERRED_LANGUAGE, SIM_SWAP } from '@/services/routes';
import { SETTINGS_TEXT_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Header } from '@/ui/headers/StepHeader';
import { PhoneIcon, SimCardIcon } from '@/ui/icons';
import { PlainPage } from '../shared/PlainPage';
import { LinkRow, TextRow } from '../shared/rows';

export const AppSettings = ({ navigation }: ScreenProps<'APP_SETTINGS'>) => (
  <PlainPage
    title="app_settings"
    header={<Header navigation={navigation} homeVisible={false} />}
    icon={<PhoneIcon size={100} color={SETTINGS_TEXT_COLOR} />}
  >
    <LinkRow
      label={strings('app_settings_language')}
      onPress={() => navigation.navigate(PREFERRED_LANGUAGE)}
    />
    <LinkRow
      label={strings('app_settings_notification')}
      onPress={() => navigation.navigate(NOTIFICATION_SETTING)}
    />
  </PlainPage>
);

export const LineSettings = ({ navigation }: ScreenProps<'LINE_SETTING'>) => (
  <PlainPage
    title="line_setting_tittle"
    icon={
      <View style={styles.mirrored}>
        <SimCardIcon size={normalize(55)} color={SETTINGS_TEXT_COLOR} />
      </View>
    }
  >
    <TextRow label={strings('line_setting_need_sim')} />
    <TextRow label={strings('line_setting_deactivate')} />
    <LinkRow label={strings('sim_swap')} onPress={() => navigation.navigate(SIM_SWAP)} />
  </PlainPage>
);

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
