import type { Dayjs } from 'dayjs';
import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isAppLangKurdish, isRTL, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import {
  COLOR_BLACK,
  COLOR_TAB_UNSELECTED,
  COLOR_WHITE,
  DASHBOARD_ARROW_COLOR,
  DASHBOARD_ARROW_COLOR_DISABLED,
  INTACTIVE_TAB_COLOR,
  LIST_SHADOW,
  NO_GRAPH_DATA_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { APP_WINDOW, normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import type { Load } from '@/ui/hooks/useRequest';
import { FailureNotice } from '../layout/NoticeBox';
import { BarChart } from './BarChart';
import { filterData, type GraphView, isEmptyMap, type PlanName, type PlanType } from './chartPoints';
import { HistoryWaiting } from './HistoryWaiting';
import type { DayUsage } from './usageByDay';
import type { UsageChoice } from './useUsageChoice';

const { svgImages } = images;

type Kind = {
  name: PlanName;
  label: TextKey;
  total: TextKey;
  icons: [chosen: Drawing, other: Drawing];
  testID: string;
  labelTestID: string;
};
const kinds: Kind[] = [
  {
    name: 'DATA',
    label: 'dashboard_data_text',
    total: 'dashboard_total_data_used',
    icons: [svgImages.dataWhite, svgImages.dataBlack],
    testID: 'DashboardDetailsDataTypeID',
    labelTestID: 'DashboardDataTextID',
  },
  {
    name: 'VOICE',
    label: 'dashboard_voice_text',
    total: 'dashboard_total_minutes_used',
    icons: [svgImages.voiceWhite, svgImages.voiceBlack],
    testID: 'DashboardDetailsCurrentDateID',
    labelTestID: 'DashboardVoiceTextID',
  },
  {
    name: 'TEXT',
    label: 'dashboard_sms_text',
    total: 'dashboard_total_sms_used',
    icons: [svgImages.smsWhite, svgImages.smsBlack],
    testID: 'DashboardDetailsViewCurrentDateID',
    labelTestID: 'DashboardSMSTextID',
  },
];

const zones: [PlanType, TextKey][] = [
  ['LOCAL', 'dashboard_local_text'],
  ['INTERNATIONAL', 'dashboard_international_text'],
  ['ROAMING', 'dashboard_roaming_text'],
];
const views: [GraphView, TextKey][] = [
  ['dayview', 'dashboard_graph_day_view'],
  ['weekview', 'dashboard_graph_week_view'],
  ['monthview', 'dashboard_graph_month_view'],
];

type Props = { usage: DayUsage[]; choice: UsageChoice; load: Load };

/** A chart of what was used, by kind, zone and period. */
export const UsageTab = ({ usage, choice, load }: Props) => {
  const hasUsage = usage.length > 0;
  if (load.isBusy && !hasUsage) return <HistoryWaiting />;
  return (
    <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {load.hasFailed && <FailureNotice onRetry={load.reload} testIds="HistoryFailure" />}
      {(hasUsage || !load.hasFailed) && <UsageChart usage={usage} choice={choice} />}
    </ScrollView>
  );
};

const UsageChart = ({ usage, choice }: Omit<Props, 'load'>) => {
  const { planName, planTypes, graphView, anchor } = choice;
  const { points, total } = useMemo(
    () => filterData(usage, { planName, planTypes, graphView, anchor }),
    [usage, planName, planTypes, graphView, anchor],
  );
  const totalLabel = kinds.find(({ name }) => name === planName)!.total;

  return (
    <View>
      {renderUsageTypesMenu(choice)}
      <View style={[styles.row, styles.chips]}>
        {zones
          .filter(([zone]) => planName !== 'DATA' || zone !== 'INTERNATIONAL')
          .map(([zone, label]) => (
            <Chip
              key={zone}
              role="checkbox"
              label={label}
              isChosen={planTypes.includes(zone)}
              isWide={planName === 'DATA'}
              onPress={() => choice.toggleZone(zone)}
              testID="DashboardDetailsSelectedDataTypeID"
              labelTestID="DashboardItemLableID"
            />
          ))}
      </View>
      <View style={[styles.card, styles.total]}>
        <AppText style={styles.totalLabel} testID="DashboardUsageLableID">
          {strings(totalLabel)}
        </AppText>
        <AppText style={styles.totalText} testID="DashboardTotalUsageLableID">
          {total}
        </AppText>
      </View>
      <View style={[styles.card, styles.chart]}>
        <BarChart
          data={points}
          round={50}
          isMonthView={graphView === 'monthview'}
          isWeekView={graphView === 'weekview'}
        />
        <View style={styles.overChart} pointerEvents="box-none">
          <Arrow anchor={choice.previous} choice={choice} />
          {isEmptyMap(points) && <NoUsage />}
          <Arrow anchor={choice.next} choice={choice} isForward />
        </View>
      </View>
      <View style={[styles.row, styles.chips]}>
        {views.map(([view, label]) => (
          <Chip
            key={view}
            role="radio"
            label={label}
            isChosen={view === graphView}
            onPress={() => choice.chooseGraphView(view)}
            testID="DashboardDetailsSelectedDataViewTypeID"
            labelTestID="DashboardItemLable2ID"
          />
        ))}
      </View>
    </View>
  );
};

const renderUsageTypesMenu = ({ planName, choosePlanName }: UsageChoice) => (
  <View style={styles.row}>
    {kinds.map(({ name, label, icons: [ChosenIcon, OtherIcon], testID, labelTestID }) => {
      const isChosen = name === planName;
      const Icon = isChosen ? ChosenIcon : OtherIcon;
      return (
        <AppTouchable
          key={name}
          style={[styles.tile, isChosen && styles.chosen]}
          onPress={() => choosePlanName(name)}
          accessibilityRole="radio"
          aria-checked={isChosen}
          testID={testID}
        >
          <Icon width={normalize(26)} height={normalize(26)} />
          <AppText style={[styles.tileLabel, isChosen && styles.chosenLabel]} testID={labelTestID}>
            {strings(label)}
          </AppText>
        </AppTouchable>
      );
    })}
  </View>
);

type ChipProps = {
  /** One of several, or one that is on or off by itself. */
  role: 'radio' | 'checkbox';
  label: TextKey;
  isChosen: boolean;
  isWide?: boolean;
  onPress: () => void;
  testID: string;
  labelTestID: string;
};

const Chip = ({ role, label, isChosen, isWide, onPress, testID, labelTestID }: ChipProps) => (
  <AppTouchable
    style={[styles.chip, isWide && styles.wideChip, isChosen && styles.chosen]}
    onPress={onPress}
    accessibilityRole={role}
    aria-checked={isChosen}
    testID={testID}
  >
    <AppText style={[styles.chipLabel, isChosen && styles.chosenLabel]} testID={labelTestID}>
      {strings(label)}
    </AppText>
  </AppTouchable>
);

type ArrowProps = {
  /** Where the press leads; without it the arrow is grey. */
  anchor?: Dayjs;
  choice: UsageChoice;
  isForward?: boolean;
};

const Arrow = ({ anchor, choice, isForward = false }: ArrowProps) => {
  const Chevron = isForward === isRTL() ? svgImages.leftArrow : svgImages.rightArrow;
  if (choice.graphView === 'monthview') return null;
  return (
    <AppTouchable
      style={styles.arrow}
      disabled={!anchor}
      onPress={() => anchor && choice.setAnchor(anchor)}
      accessibilityLabel={strings(isForward ? 'spoken_later' : 'spoken_earlier')}
    >
      <Chevron
        width={normalize(24)}
        height={normalize(24)}
        color={anchor ? DASHBOARD_ARROW_COLOR : DASHBOARD_ARROW_COLOR_DISABLED}
      />
    </AppTouchable>
  );
};

const NoUsage = () => (
  <View style={styles.noUsage} pointerEvents="none">
    <svgImages.alert />
    <AppText style={styles.noUsageText} testID="DashboardNoDataAvailableMsg2ID">
      {strings('dashboard_no_data_available_message')}
    </AppText>
  </View>
);

const { width } = APP_WINDOW;
const third = (width - normalize(90)) / 3;

const styles = StyleSheet.create({
  content: {
    gap: normalize(16),
    paddingTop: normalize(16),
    paddingBottom: TOP_UP_BUTTON_ROOM,
    paddingHorizontal: normalize(30),
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  tile: {
    width: third,
    height: third / 1.3,
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(6),
    borderRadius: normalize(14),
    backgroundColor: COLOR_WHITE,
  },
  chosen: { backgroundColor: VIOLET_COLOR },
  chosenLabel: { color: COLOR_WHITE },
  tileLabel: {
    fontFamily: Gilroy.Bold,
    fontSize: normalize(isAppLangKurdish() ? 10 : 14),
    color: COLOR_BLACK,
  },
  chips: { marginVertical: normalize(18) },
  chip: {
    width: third,
    height: normalize(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: normalize(15),
    backgroundColor: COLOR_TAB_UNSELECTED,
  },
  wideChip: { width: (width - normalize(76)) / 2 },
  chipLabel: { fontFamily: Gilroy.Semibold, fontSize: normalize(14), color: INTACTIVE_TAB_COLOR },
  card: {
    borderRadius: normalize(14),
    backgroundColor: COLOR_WHITE,
    boxShadow: `0 4px 12px ${LIST_SHADOW}`,
  },
  total: { alignItems: 'center', marginBottom: normalize(18), paddingVertical: normalize(12) },
  totalLabel: { fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  totalText: { fontFamily: Gilroy.Bold, fontSize: normalize(26), color: VIOLET_COLOR },
  chart: { paddingBottom: normalize(10) },
  overChart: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  arrow: { height: normalize(60), justifyContent: 'center' },
  noUsage: { flex: 1, alignItems: 'center', gap: normalize(6) },
  noUsageText: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: NO_GRAPH_DATA_COLOR },
});
