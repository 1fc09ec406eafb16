import { type ComponentProps, useState } from 'react';
import { StyleSheet } from 'react-native';
import { addonRenewalOrder, switchAddonRenewal } from '@/features/addons/state/addonOrder';
import type { ActiveAddon } from '@/features/line/state/activeAddons';
import { selectPlanInForce } from '@/features/line/state/planValidity';
import { getUsageDetails, useLastUsage } from '@/features/line/state/usage';
import { changeNextMonth } from '@/features/plans/state/nextMonth';
import { autoRenewalOrder } from '@/features/plans/state/orderBodies';
import { isRefused, type OrderAnswer } from '@/features/plans/state/planPurchase';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { useAppSelector } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { OFF_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { pageStyles } from '../shared/pageStyles';
import { PlainPage } from '../shared/PlainPage';
import { SwitchRow } from '../shared/rows';
import { registerSetting } from '../shared/telling';
import { getOwnNumber } from '../state/profile';

/** An answer may still say that the item failed, and a request without an answer may have been carried out. */
const settled = (outcome: Outcome<unknown>) => {
  if (outcome.is !== 'void') getUsageDetails(getOwnNumber());
  return outcome.is === 'answer' && isRefused(outcome.answer as OrderAnswer) ? failed() : outcome;
};

const switchMainPlan = async (isOn: boolean) => {
  const inForce = selectPlanInForce(getState());
  if (!inForce.resourceId || (!isOn && !inForce.expiryDate)) return failed();

  trackEvent(
    strings(isOn ? 'event_activate_main_plan_auto_renewal' : 'event_deactivate_main_plan_auto_renewal'),
  );
  registerSetting({ mainPlanAutorenewalSetting: isOn });
  const autoRequest = autoRenewalOrder(isOn, inForce);
  return settled(
    await changeNextMonth({
      nextMonthRequest: '',
      autoRequest,
      userId: inForce.msisdn,
      isFromManageAddon: false,
    }),
  );
};

const switchAddon = async (addon: ActiveAddon, isOn: boolean) => {
  if (!addon.parentResourceId || (!isOn && !addon.expiryDate)) return failed();
  const userId = getOwnNumber();
  const request = addonRenewalOrder(isOn, addon, userId);
  return settled(await switchAddonRenewal({ request, userId, isFromManageAddon: false }));
};

type RowProps = Omit<ComponentProps<typeof SwitchRow>, 'onChange'> & {
  save: (isOn: boolean) => Promise<Outcome<unknown>>;
};

/** Shows a choice at once, and takes it back unless the server has taken it. */
function RenewalRow({ isOn, save, ...row }: RowProps) {
  const [choice, setChoice] = useState<boolean>();
  const request = useRequest(
    async (wish: boolean) => {
      setChoice(wish);
      const outcome = await save(wish);
      if (outcome.is !== 'answer') setChoice(choice);
      return outcome;
    },
    { onError: alertFailure },
  );
  useOnChange(isOn, () => request.isBusy || setChoice(undefined));
  return (
    <>
      <SwitchRow {...row} isOn={choice ?? isOn} onChange={request.send} />
      <Loader loading={request.isBusy} />
    </>
  );
}

/** Whether the plan and each monthly add-on renew by themselves: those do that have no end time. */
export function AutoRenewalSettings() {
  const usage = useLastUsage();
  const addons = useAppSelector(state => state.setAddonsReducer.addonsData);

  return (
    <PlainPage title="auto_renewal_title">
      <RenewalRow
        label={strings('auto_renewal_main_text')}
        isOn={!!usage && !usage.byobEndTime}
        save={switchMainPlan}
        style={styles.box}
      />
      <AppText style={[pageStyles.label, pageStyles.apart]}>{strings('auto_renewal_sub_title')}</AppText>
      {addons
        .filter(({ type }) => type !== 'DATA_POWERPASS')
        .map((addon, index) => (
          <RenewalRow
            key={addon.parentResourceId ?? index}
            label={addon.planName}
            isOn={!addon.endTime}
            save={isOn => switchAddon(addon, isOn)}
          />
        ))}
    </PlainPage>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: normalize(14), borderRadius: normalize(12), backgroundColor: OFF_WHITE },
});
