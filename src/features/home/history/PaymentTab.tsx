import { memo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import { COLOR_BLACK, COLOR_WHITE, NO_GRAPH_DATA_COLOR, VIOLET_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import type { Load } from '@/ui/hooks/useRequest';
import { FailureNotice } from '../layout/NoticeBox';
import type { PaymentRow, PaymentSection } from './paymentList';
import { type CatalogueIndex, getEventAmount, getEventTitle, getPaymentEventIcon } from './paymentTexts';

type Props = { sections: PaymentSection[]; catalogue: CatalogueIndex; load: Load };

/** All that went into the balance and out of it. */
export const PaymentTab = ({ sections, catalogue, load }: Props) => (
  <SectionList
    sections={sections}
    keyExtractor={(_, index) => String(index)}
    renderItem={({ item, index }) => <PaymentListItem row={item} index={index} catalogue={catalogue} />}
    renderSectionHeader={({ section }) => (
      <AppText style={styles.month} testID="DashboardTitleID">
        {section.title}
      </AppText>
    )}
    ListHeaderComponent={
      <AppText style={styles.description} testID="DashboardPaymentDescriptionID">
        {strings('dashboard_payment_description')}
      </AppText>
    }
    ListEmptyComponent={
      load.hasFailed ? (
        <FailureNotice onRetry={load.reload} testIds="HistoryFailure" />
      ) : (
        <NoPayments isFetching={load.isBusy} />
      )
    }
    getItemLayout={getItemLayout}
    windowSize={7}
    maxToRenderPerBatch={4}
    updateCellsBatchingPeriod={16}
    // Its rows take no focus, so the arrow keys scroll the list itself.
    tabIndex={0}
    stickySectionHeadersEnabled={false}
    bounces={false}
    showsVerticalScrollIndicator={false}
    contentContainerStyle={styles.content}
  />
);

// The names of the months are longer in Arabic and Kurdish, and take two lines.
const ROW_HEIGHT = normalize(isRTL() ? 74 : 60);
const ROW_GAP = normalize(8);
const MONTH_HEIGHT = normalize(50);

/** Rows that say how high they are need not be measured: thousands of them scroll without a stutter. */
const getItemLayout = (sections: PaymentSection[] | null, index: number) => {
  let offset = 0;
  let first = 0;
  for (const { data } of sections ?? []) {
    // -1 is the name of the month; after the last row comes a footer without height.
    const row = index - first - 1;
    if (row < 0) return { index, offset, length: MONTH_HEIGHT };
    offset += MONTH_HEIGHT;
    if (row <= data.length) {
      const length = row < data.length ? ROW_HEIGHT + ROW_GAP : 0;
      return { index, offset: offset + row * (ROW_HEIGHT + ROW_GAP), length };
    }
    offset += data.length * (ROW_HEIGHT + ROW_GAP);
    first += data.length + 2;
  }
  return { index, offset, length: 0 };
};

type ItemProps = { row: PaymentRow; index: number; catalogue: CatalogueIndex };

const PaymentListItem = memo(({ row, index, catalogue }: ItemProps) => {
  const icon = getPaymentEventIcon(row);
  const Icon = images.svgImages[icon];
  return (
    <View style={styles.row}>
      <View style={styles.date}>
        <AppText style={styles.day}>{row.time.format('DD')}</AppText>
        <AppText style={styles.shortMonth} testID={`DashboardEventDateMonthTextID${index}`}>
          {row.time.format('MMM')}
        </AppText>
      </View>
      <Icon
        width={normalize(24)}
        height={normalize(24)}
        {...(icon === 'voucherIcon' && { color: VIOLET_COLOR_V2 })}
      />
      <AppText style={styles.title} numberOfLines={2} testID={`DashboardEventTitleID${index}`}>
        {getEventTitle(row, catalogue)}
      </AppText>
      <AppText style={styles.amount} testID={`DashboardEventAmountID${index}`}>
        {getEventAmount(row)}
      </AppText>
    </View>
  );
});
PaymentListItem.displayName = 'PaymentListItem';

const NoPayments = ({ isFetching }: { isFetching: boolean }) => (
  <View style={styles.empty}>
    <images.svgImages.alert />
    <AppText
      style={styles.emptyText}
      testID={isFetching ? 'DashboardNoDataHoldOnMessageID' : 'DashboardNoDataAvailableMessageID'}
    >
      {strings(isFetching ? 'dashboard_no_data_hold_on_message' : 'dashboard_no_data_available_message')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  content: { paddingBottom: TOP_UP_BUTTON_ROOM, paddingHorizontal: normalize(30) },
  description: { marginVertical: normalize(16), fontFamily: Gilroy.Regular, fontSize: normalize(15) },
  month: {
    height: MONTH_HEIGHT,
    paddingTop: normalize(18),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(16),
    color: COLOR_BLACK,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(12),
    height: ROW_HEIGHT,
    marginBottom: ROW_GAP,
    paddingHorizontal: normalize(12),
    borderRadius: normalize(12),
    backgroundColor: COLOR_WHITE,
  },
  date: { width: normalize(36), alignItems: 'center' },
  day: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: VIOLET_COLOR },
  shortMonth: { fontFamily: Gilroy.Medium, fontSize: normalize(12), textAlign: 'center' },
  title: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_BLACK },
  empty: { alignItems: 'center', gap: normalize(10), paddingVertical: normalize(50) },
  emptyText: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: NO_GRAPH_DATA_COLOR },
});
