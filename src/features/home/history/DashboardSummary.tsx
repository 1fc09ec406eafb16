import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { DASHBOARD_DETAIL_ROUTE } from '@/services/routes';
import { BORDER_DIVIDER, COLOR_BLACK, COLOR_WHITE, LIST_SHADOW, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { DropdownArrowDownComponent, DropdownArrowUpComponent } from '@/ui/DropdownArrows';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { DropdownPicker } from '@/ui/inputs/DropdownPicker';
import { FailureNotice } from '../layout/NoticeBox';
import { HistoryWaiting } from './HistoryWaiting';
import type { UsageSummaryCard } from './summaryCards';
import { useUsageSummary } from './useUsageSummary';

/** What was used in a month, and the way to the details. */
export function DashboardSummary({ navigation }: ScreenProps<'DASHBOARD_ROUTE'>) {
  const { load, months, month, chooseMonth, formattedData } = useUsageSummary();
  const cards = formattedData?.[month.value]?.filter(hasData) ?? [];

  return (
    <>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR} />
      <Header
        navigation={navigation}
        content={strings('dashboard_page_title')}
        homeVisible={false}
        helpVisible
      />
      <Panel>
        {load.isBusy ? (
          <HistoryWaiting />
        ) : (
          <>
            <AppText style={styles.title} testID="DashboardUsageTitleID">
              {strings('dashboard_usage_title')}
            </AppText>
            <DropdownPicker
              items={months}
              value={month.value}
              onChangeItem={chooseMonth}
              maxHeight={400}
              style={styles.picker}
              labelStyle={styles.month}
              arrowUp={<DropdownArrowUpComponent size={20} />}
              arrowDown={<DropdownArrowDownComponent size={20} />}
              testId="dashboardDropDownPickerID"
            />
            <ScrollView
              bounces={false}
              showsVerticalScrollIndicator={false}
              contentContainerStyle={styles.content}
            >
              {cards.map(renderCardItem)}
              {!cards.length && load.hasFailed && (
                <FailureNotice onRetry={load.reload} testIds="HistoryFailure" />
              )}
              {!cards.length && !load.hasFailed && (
                <View testID="DashboardDropDownClose2">
                  <AppText style={styles.noData} testID="DashboardNoDataAvailableMsgID">
                    {strings('dashboard_no_data_available_message')}
                  </AppText>
                </View>
              )}
              <Button
                text={strings('dashboard_view_details_button_text')}
                onPress={() => navigation.navigate(DASHBOARD_DETAIL_ROUTE, { months, formattedData })}
                testID="DashboardViewDetailsButtonID"
              />
            </ScrollView>
          </>
        )}
      </Panel>
    </>
  );
}

const drawnZones = [
  ['LOCAL', 'Local'],
  ['INTERNATIONAL', 'International'],
  ['ROAMING', 'Roaming'],
] as const;

const findZone = ({ values }: UsageSummaryCard, code: string) => values.find(({ type }) => type === code);

const hasData = (card: UsageSummaryCard) => drawnZones.some(([code]) => findZone(card, code));

const renderCardItem = (card: UsageSummaryCard): ReactNode => {
  const Icon = images.svgImages[card.icon];
  return (
    <View key={card.icon} style={styles.card} testID="DashboardDropDownClose">
      <View style={styles.cardTitle}>
        <Icon width={normalize(30)} height={normalize(30)} />
        <AppText style={styles.kind} testID="DashboardItemTypeID">
          {card.type}
        </AppText>
      </View>
      {drawnZones.map(([code, name]) => {
        const zone = findZone(card, code);
        return (
          zone && (
            <View key={code} style={styles.zone}>
              <AppText style={styles.zoneName} testID={`DashboardItem${name}TextID`}>
                {zone.text}
              </AppText>
              <AppText style={styles.amount} testID={`DashboardItem${name}ValueID`}>
                {zone.value}
              </AppText>
            </View>
          )
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  title: {
    marginTop: normalize(28),
    marginHorizontal: normalize(30),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    color: COLOR_BLACK,
  },
  picker: { marginTop: normalize(18), marginHorizontal: normalize(30) },
  month: { fontFamily: Gilroy.Bold, fontSize: normalize(17) },
  // The raised top-up button covers the end of what scrolls behind it.
  content: { paddingTop: normalize(18), paddingBottom: TOP_UP_BUTTON_ROOM, paddingHorizontal: normalize(30) },
  card: {
    marginBottom: normalize(16),
    paddingHorizontal: normalize(18),
    paddingBottom: normalize(10),
    borderRadius: normalize(14),
    backgroundColor: COLOR_WHITE,
    boxShadow: `0 4px 12px ${LIST_SHADOW}`,
  },
  cardTitle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(12),
    marginBottom: normalize(8),
    paddingVertical: normalize(12),
    borderBottomWidth: 1,
    borderBottomColor: BORDER_DIVIDER,
  },
  kind: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK },
  zone: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: normalize(8) },
  zoneName: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: VIOLET_COLOR },
  noData: {
    paddingVertical: normalize(60),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
});
