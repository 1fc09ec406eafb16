import { useIsFocused } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { answered } from '@/services/state/outcome';
import { VIOLET_COLOR } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { useReturnToApp } from '@/ui/hooks/events';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { readPaymentHistory, readUsageHistory } from '../state/dashboard';
import { getPaymentSections } from './paymentList';
import { PaymentTab } from './PaymentTab';
import { getPaymentRange, type UsageMonthOption } from './ranges';
import type { UsageByMonth } from './summaryCards';
import { TabIOS } from './TabIOS';
import { sumByDay } from './usageByDay';
import { UsageTab } from './UsageTab';
import { useUsageChoice } from './useUsageChoice';

declare module '@/services/navigation' {
  interface RouteParams {
    DASHBOARD_DETAIL_ROUTE: {
      /** This month first. */
      months: UsageMonthOption[];
      /** Undefined when the summary has had no answer. */
      formattedData: UsageByMonth | undefined;
    };
  }
}

const indexCatalogue = () => {
  const items = getState().productCatalogReducer.catalogItemsData?.Results ?? [];
  return new Map(items.map(item => [String(item.CatalogItemId), item]));
};

/** One after the other, so that each has an outcome of its own. */
const readMonths = async (months: UsageMonthOption[]) => {
  for (const month of months) {
    const outcome = await readUsageHistory(month);
    if (outcome.is !== 'answer') return outcome;
  }
  return answered(undefined);
};

/** The history in detail: the usage as a chart, and the payments as a list. */
export function Dashboard({ navigation, route }: ScreenProps<'DASHBOARD_DETAIL_ROUTE'>) {
  const { months, formattedData } = route.params;
  const { dashboardUsageData, dashboardPaymentData } = useSlice('dashboardReducer');
  const [tabIndex, setTabIndex] = useState(0);
  const [catalogue] = useState(indexCatalogue);
  const choice = useUsageChoice();
  const usage = useMemo(() => sumByDay(dashboardUsageData?.planUsage), [dashboardUsageData]);
  const payments = useMemo(() => getPaymentSections(dashboardPaymentData ?? {}), [dashboardPaymentData]);

  const usageLoad = useLoad(() => readMonths(months.filter(({ label }) => !formattedData?.[label])), {
    onError: () => {},
  });
  const paymentLoad = useLoad(() => readPaymentHistory(getPaymentRange()), { onError: () => {} });
  useReturnToApp(() => navigation.isFocused() && paymentLoad.reload());
  // Back from a top-up, which may have been paid without the app being told.
  useOnChange(useIsFocused(), isFocused => void (isFocused && paymentLoad.reload()));

  return (
    <>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <Header
        navigation={navigation}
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
            <UsageTab usage={usage} choice={choice} load={usageLoad} />
          ) : (
            <PaymentTab sections={payments} catalogue={catalogue} load={paymentLoad} />
          ))}
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: normalize(25) },
  tabs: { marginTop: normalize(16), marginBottom: normalize(5), marginHorizontal: normalize(30) },
});
