import { useState } from 'react';
import { logError } from '@/services/logger';
import { askToNotify } from '@/services/push';
import { getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { alertFailure } from '@/ui/alertFailure';
import { useLater, useNewest, useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { registerSetting } from '../shared/telling';
import {
  type Alerts,
  notificationSettingsBody,
  saveNotificationSettings,
} from '../state/notificationSettings';

const SAVE_AFTER_REFUSAL = 300;

const fiveOf = (isOn: (kind: keyof Alerts) => boolean): Alerts => ({
  referals: isOn('referals'),
  user_alert: isOn('user_alert'),
  renewal_alert: isOn('renewal_alert'),
  plan_expiry_alerts: isOn('plan_expiry_alerts'),
  top_up_and_payment: isOn('top_up_and_payment'),
});

export const allAlerts = (isOn: boolean) => fiveOf(() => isOn);
export const countOf = (alerts: Alerts) => Object.values(alerts).filter(Boolean).length;

const store = (alerts: Alerts) => {
  const count = countOf(alerts);
  AppStorage.setNotificationSettings({ main: count > 0, ...alerts, enabledNotificationCount: count });
};

const tellAnalytics = async (accepted: Alerts, shown: Alerts) => {
  await registerSetting({
    plan_expiry_alerts: accepted.plan_expiry_alerts,
    referrals_alerts: accepted.referals,
    renewal_alerts: accepted.renewal_alert,
    top_up_and_payment_alerts: accepted.top_up_and_payment,
    usage_alerts: accepted.user_alert,
  });
  await registerSetting({ notificationsEnabled: countOf(shown) > 0 });
};

/** The alerts as they are stored on the device until the sign-out. Each change is saved, and taken back when that fails. */
export function useAlerts(onRefused: () => void) {
  const [alerts, setAlerts] = useState<Alerts>();
  const shown = useNewest(alerts);
  const later = useLater();

  const show = (next: Alerts) => {
    setAlerts(next);
    store(next);
  };

  const saveOrTakeBack = async (change: Partial<Alerts>) => {
    const { profile } = getState().profileReducer;
    const before = shown.current;
    if (!profile || !before) return failed();
    const next = { ...before, ...change };
    show(next);
    const outcome = await saveNotificationSettings(notificationSettingsBody(profile, next));
    if (outcome.is === 'error') show(before);
    if (outcome.is === 'answer' && outcome.answer?.notification)
      tellAnalytics(outcome.answer.notification, next);
    return outcome;
  };
  const save = useRequest(saveOrTakeBack, { onError: alertFailure });

  const open = async () => {
    const stored = await AppStorage.getNotificationSettings().catch(logError);
    const chosen = stored ?? getState().profileReducer.profile?.notification;
    setAlerts(fiveOf(kind => chosen?.[kind] ?? true));
    if (await askToNotify()) return;
    onRefused();
    // What he has not chosen on this phone is not saved for him.
    if (stored) later(() => save.send({}), SAVE_AFTER_REFUSAL);
  };
  useOnMount(() => void open());

  return { alerts, change: save.send, isSaving: save.isBusy };
}
