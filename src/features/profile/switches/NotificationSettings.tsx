import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { openAppSettings } from '@/services/device/access';
import { AppText } from '@/ui/AppText';
import { Loader } from '@/ui/loaders/Loader';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { pageStyles } from '../shared/pageStyles';
import { SwitchRow } from '../shared/rows';
import { SettingsPage } from '../shared/SettingsPage';
import type { Alerts } from '../state/notificationSettings';
import { allAlerts, countOf, useAlerts } from './useAlerts';

const KINDS: [keyof Alerts, TextKey][] = [
  ['user_alert', 'app_settings_notification_usage_notification_label'],
  ['renewal_alert', 'app_settings_notification_renewal_notification_label'],
  ['plan_expiry_alerts', 'app_settings_notification_plan_expiry_notification_label'],
  ['top_up_and_payment', 'app_settings_notification_topup_payment_notification_label'],
  ['referals', 'app_settings_notification_referrals_notification_label'],
];

/** Which kinds of alert the operator may send. */
export function NotificationSettings() {
  const permissionSheet = useRef<SheetHandle>(null);
  const { alerts, change, isSaving } = useAlerts(() => permissionSheet.current?.open());

  const goToSettings = () => {
    permissionSheet.current?.close();
    openAppSettings();
  };

  return (
    <SettingsPage title="app_settings_notification">
      {alerts && (
        <ScrollView bounces={false} contentContainerStyle={pageStyles.content}>
          <SwitchRow
            label={strings('app_settings_notification_main_notification_label')}
            isOn={countOf(alerts) > 0}
            onChange={isOn => change(allAlerts(isOn))}
          />
          <AppText style={[pageStyles.label, pageStyles.apart]}>
            {strings('app_settings_notification_sub_title')}
          </AppText>
          {KINDS.map(([kind, label]) => (
            <SwitchRow
              key={kind}
              label={strings(label)}
              isOn={alerts[kind]}
              onChange={isOn => change({ [kind]: isOn })}
            />
          ))}
        </ScrollView>
      )}
      <ConfirmBottomSheet
        ref={permissionSheet}
        message={strings('notification_settings_confirm_popup_text')}
        firstButtonText={strings('go_to_settings')}
        firstButtonPress={goToSettings}
      />
      <Loader loading={isSaving} />
    </SettingsPage>
  );
}
