import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useReturnOfConnection } from '@/services/device/network';
import { strings } from '@/i18n/locale';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { actionGetDashboardDataRequest, actionGetDashboardPaymentDataRequest } from '../dashboard';
import type { HistoryScreens } from './historyScreens';
import { getPaymentSections } from './paymentList';
import { PaymentTab } from './PaymentTab';
import { getPaymentRange } from './ranges';
import { useReturnToForeground } from './returns';
import { TabIOS } from './TabIOS';
import { sumByDay } from './usageByDay';
import { UsageTab } from './UsageTab';
import { useUsageChoice } from './useUsageChoice';

type Props = StackScreenProps<HistoryScreens, 'DASHBOARD_DETAIL_ROUTE'>;

const useRequests = ({ navigation, route }: Props) => {
  const { months, formattedData } = route.params;
  const msisdn = useSelector((state: AppState) => state.profileReducer.profile?.phoneNo);

  const askForPayments = () =>
    dispatchAction(actionGetDashboardPaymentDataRequest({ msisdn, ...getPaymentRange() }));

  const askForAll = () => {
    const missing = months.slice(1).filter(({ label }) => formattedData && !formattedData[label]);
    for (const { startDate, endDate } of missing) {
      dispatchAction(actionGetDashboardDataRequest({ msisdn, startDate, endDate }));
    }
    askForPayments();
  };

  useEffect(askForAll, []);
  useReturnOfConnection(askForAll);
  useReturnToForeground(navigation, askForPayments);
};

const indexCatalogue = () => {
  const items = getState().productCatalogReducer.catalogItemsData?.Results ?? [];
  return new Map(items.map(item => [String(item.CatalogItemId), item]));
};

/** The history in detail: the usage as a chart, and the payments as a list. */
export function Dashboard(props: Props) {
  const { dashboardUsageData, dashboardPaymentData } = useSelector(
    (state: AppState) => state.dashboardReducer,
  );
  const [tabIndex, setTabIndex] = useState(0);
  const [catalogue] = useState(indexCatalogue);
  const choice = useUsageChoice();
  const usage = useMemo(() => sumByDay(dashboardUsageData?.planUsage), [dashboardUsageData]);
  const payments = useMemo(() => getPaymentSections(dashboardPaymentData ?? {}), [dashboardPaymentData]);
  useRequests(props);

  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" backgroundColor={VIOLET_COLOR} />
      <Header
        navigation={props.navigation}
        content={strings('dashboard_page_title')}
        headerTextStyle={styles.title}
        homeVisible={false}
        helpVisible
      />
      <Panel>
        <TabIOS
          tabs={[strings('dashboard_tab_usage'), strings('dashboard_tab_payment')]}
          onTabPress={setTabIndex}
          tabContainerStyle={styles.tabs}
        />
        {choice.isRestored &&
          (tabIndex === 0 ? (
            <UsageTab usage={usage} choice={choice} />
          ) : (
            <PaymentTab sections={payments} catalogue={catalogue} />
          ))}
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: normalize(25) },
  tabs: { marginTop: normalize(16), marginBottom: normalize(5), marginHorizontal: normalize(30) },
});
