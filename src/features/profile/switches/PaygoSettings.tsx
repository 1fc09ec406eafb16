import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getUsageDetails } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { getPaygotSettingData } from '@/services/constants/products';
import { useAppSelector, useSlice } from '@/services/state/appState';
import { answered, failed } from '@/services/state/outcome';
import { BORDER_DIVIDER } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { GenericErrorRetryView } from '@/ui/screens/Notice';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { pageStyles } from '../shared/pageStyles';
import { SwitchRow } from '../shared/rows';
import { SettingsPage } from '../shared/SettingsPage';
import { registerSetting } from '../shared/telling';
import { savePaygo } from '../state/paygo';
import { withProfile } from '../state/profileApi';

/** The services in the order in which they are sent, each with its name in the analytics. */
const SERVICES: Record<string, string> = {
  LclVoice: 'localVoice',
  LclSMS: 'localSMS',
  IntlVoice: 'internationalVoice',
  IntlSMS: 'internationalSMS',
  RoamVoice: 'roamingVoice',
  RoamSMS: 'roamingSMS',
  RoamData: 'roamingData',
};
/** The service without a switch, which stands last in every selection. */
const ALWAYS = 'LclVAS';

type Toggle = { id: string; isOn: boolean };

const withToggle = (selection: string, { id, isOn }: Toggle) =>
  [...Object.keys(SERVICES).filter(other => (other === id ? isOn : selection.includes(other))), ALWAYS].join(
    ',',
  );

/** A save replaces the whole selection: no switch moves until the server's own is known. */
function usePaygo(onFailure: () => void) {
  const msisdn = useAppSelector(state => state.profileReducer.profile?.phoneNo);
  const { usageData, lastUsage } = useSlice('usageReducer');
  const [known, setKnown] = useState(usageData ? (usageData.payGoServices ?? '') : undefined);
  const [sent, setSent] = useState<string>();

  const load = useLoad(
    async () => (usageData ? answered(usageData) : withProfile(({ phoneNo }) => getUsageDetails(phoneNo))),
    { onError: () => {} },
  );
  useOnChange(usageData, () => usageData && setKnown(usageData.payGoServices || known || ''));

  const saveToggle = async (toggle: Toggle) => {
    if (known === undefined) return failed();
    const payGoServices = withToggle(known, toggle);
    setSent(payGoServices);
    registerSetting({ [SERVICES[toggle.id]]: toggle.isOn });
    const outcome = await savePaygo({ msisdn, payGoServices });
    if (outcome.is === 'void') return outcome;
    // After a failure too: a save whose answer was lost may have been carried out.
    getUsageDetails(msisdn);
    if (outcome.is === 'answer') {
      setKnown(payGoServices);
      trackEvent(strings('event_changed_paygo_settings'), { activatedPaygo: payGoServices });
      registerSetting({ payGoEnabled: payGoServices !== ALWAYS });
    }
    setSent(undefined);
    return outcome;
  };
  const save = useRequest(saveToggle, { onError: onFailure });

  return {
    selection: sent ?? known ?? lastUsage?.payGoServices ?? '',
    isUnread: known === undefined && !load.isBusy,
    reload: load.reload,
    isBusy: save.isBusy || (load.isBusy && known === undefined),
    toggle: save.send,
  };
}

/** Which services may be used beyond the plan, and paid from the balance. */
export function PaygoSettings() {
  const errorSheet = useRef<SheetHandle>(null);
  const { selection, isUnread, reload, isBusy, toggle } = usePaygo(() => errorSheet.current?.open());

  return (
    <SettingsPage title="paygo_settings_title" homeVisible>
      {isUnread ? (
        <GenericErrorRetryView onRetry={reload} />
      ) : (
        <ScrollView bounces={false} contentContainerStyle={pageStyles.content}>
          {getPaygotSettingData().map(({ category, data }) => (
            <View key={category}>
              <AppText role="heading" style={pageStyles.heading}>
                {category}
              </AppText>
              {data.map(item =>
                'option' in item ? (
                  <SwitchRow
                    key={item.id}
                    label={item.option}
                    isOn={selection.includes(item.id)}
                    onChange={isOn => toggle({ id: item.id, isOn })}
                  />
                ) : (
                  <View key={item.id} style={styles.line} />
                ),
              )}
            </View>
          ))}
        </ScrollView>
      )}
      <ErrorBottomSheet ref={errorSheet} message={strings('paygo_settings_error_msg')} />
      <Loader loading={isBusy} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  line: { height: 1, marginTop: normalize(8), marginBottom: normalize(22), backgroundColor: BORDER_DIVIDER },
});
