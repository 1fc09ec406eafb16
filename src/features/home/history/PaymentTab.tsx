import { memo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { strings } from '@/i18n/locale';
import type { AppState } from '@/services/state/appState';
import { COLOR_BLACK, COLOR_WHITE, NO_GRAPH_DATA_COLOR, VIOLET_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import type { PaymentRow, PaymentSection } from './paymentList';
import { type CatalogueIndex, getEventAmount, getEventTitle, getPaymentEventIcon } from './paymentTexts';

type Props = { sections: PaymentSection[]; catalogue: CatalogueIndex };

/** All that went into the balance and out of it. */
export const PaymentTab = ({ sections, catalogue }: Props) => (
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
    ListEmptyComponent={NoPayments}
    stickySectionHeadersEnabled={false}
    bounces={false}
    showsVerticalScrollIndicator={false}
    contentContainerStyle={styles.content}
  />
);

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
      <AppText style={styles.title} testID={`DashboardEventTitleID${index}`}>
        {getEventTitle(row, catalogue)}
      </AppText>
      <AppText style={styles.amount} testID={`DashboardEventAmountID${index}`}>
        {getEventAmount(row)}
      </AppText>
    </View>
  );
});
PaymentListItem.displayName = 'PaymentListItem';

const NoPayments = () => {
  const isFetching = useSelector((state: AppState) => state.dashboardReducer.isFetching);
  return (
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
};

const styles = StyleSheet.create({
  content: { paddingBottom: normalize(40) },
  description: { marginVertical: normalize(16), fontSize: normalize(14) },
  month: {
    marginTop: normalize(14),
    marginBottom: normalize(8),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(16),
    color: COLOR_BLACK,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(12),
    minHeight: normalize(58),
    marginBottom: normalize(8),
    paddingVertical: normalize(8),
    paddingHorizontal: normalize(12),
    borderRadius: normalize(12),
    backgroundColor: COLOR_WHITE,
  },
  date: { width: normalize(36), alignItems: 'center' },
  day: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: VIOLET_COLOR },
  shortMonth: { fontSize: normalize(12), textAlign: 'center' },
  title: { flex: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_BLACK },
  empty: { alignItems: 'center', gap: normalize(10), paddingVertical: normalize(50) },
  emptyText: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: NO_GRAPH_DATA_COLOR },
});
