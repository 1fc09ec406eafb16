import { Fragment, memo, useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_DARK_GREY, COLOR_GREYISH, COLOR_WHITE, ITEM_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { LeftToRight } from '@/ui/LeftToRight';
import { priceText } from '@/ui/numbers/priceText';
import { PAGE_MARGIN } from '@/ui/screens/ModalPage';
import type { Category } from '../state/categories';
import { FREE, type NumberRecord } from '../state/numberRecord';
import { CategoryBadge } from './CategoryBadge';

const { DownArrow } = images.svgImages;

/** "078 12 - 345678": the searched digits stand out wherever they occur among those that can be chosen. */
const applyBoldStyleToSelectedNumber = (msisdnNumber: string, searchCriteria?: string) => {
  const chosen = msisdnNumber.slice(4);
  const [start, ...rest] = searchCriteria ? chosen.split(searchCriteria) : [chosen];
  return (
    <>
      {`0${msisdnNumber.slice(0, 2)} ${msisdnNumber.slice(2, 4)} - ${start}`}
      {rest.map((digits, index) => (
        <Fragment key={index}>
          <AppText style={[styles.number, styles.searched]}>{searchCriteria}</AppText>
          {digits}
        </Fragment>
      ))}
    </>
  );
};

const priceOf = ({ price }: NumberRecord, categoryId?: number) =>
  categoryId === FREE ? strings('onboarding_select_msisdn_my_own_number_free_text') : priceText(price);

type RowProps = {
  number: NumberRecord;
  categoryId?: number;
  index: number;
  onPress: (number: NumberRecord) => void;
};

const Row = memo(function Row({ number, categoryId, index, onPress }: RowProps) {
  const price = priceOf(number, categoryId);
  return (
    <AppTouchable style={styles.row} onPress={() => onPress(number)}>
      <View style={styles.numberColumn}>
        <LeftToRight>
          <AppText style={styles.number} testID={`cmonMsisdnListVIPNumberId${index}`}>
            {applyBoldStyleToSelectedNumber(number.msisdnNumber, number.searchCriteria)}
          </AppText>
        </LeftToRight>
      </View>
      <CategoryBadge categoryId={categoryId} testID={`cmonMsisdnListVIPTxtId${index}`} />
      <AppText style={styles.price} numberOfLines={1} testID={`cmonMsisdnListVIPpriceId${index}`}>
        {price}
      </AppText>
    </AppTouchable>
  );
});

/** Some hundred light rows can all stay drawn: then scrolling has nothing to draw. */
const ALL_SCREENS = 101;

type Placed = { number: NumberRecord; index: number };

type Props = {
  /** The rows that show, each with its place in the whole list. */
  spliceNumberList: Placed[];
  categoriesList: Category[];
  /** There are more numbers than these. */
  isLoadMoreExists: boolean;
  loadNumberChunk: () => void;
  bookOnPressHandler: (number: NumberRecord) => void;
};

/** The numbers to choose from. It is drawn anew only when its own data change, never while somebody types. */
export const numberSearchList = memo(function NumberSearchList({
  spliceNumberList,
  categoriesList,
  isLoadMoreExists,
  loadNumberChunk,
  bookOnPressHandler,
}: Props) {
  const renderItem = useCallback(
    ({ item }: { item: Placed }) => {
      const categoryId = categoriesList.find(({ id }) => id === Number(item.number.category))?.id;
      return <Row {...item} categoryId={categoryId} onPress={bookOnPressHandler} />;
    },
    [categoriesList, bookOnPressHandler],
  );

  const renderFooter = () => (
    <AppTouchable style={styles.footer} onPress={loadNumberChunk}>
      <AppText style={styles.footerText}>{strings('scroll_down_text')}</AppText>
      <DownArrow width={28} height={28} color={COLOR_DARK_GREY} />
    </AppTouchable>
  );

  return (
    <FlatList
      {...setTestIdParams('cmonMsisdnListId')}
      data={spliceNumberList}
      renderItem={renderItem}
      keyExtractor={({ number }) => String(number.msisdnId)}
      ListFooterComponent={isLoadMoreExists ? renderFooter : undefined}
      onEndReached={loadNumberChunk}
      onEndReachedThreshold={0.01}
      initialNumToRender={12}
      windowSize={ALL_SCREENS}
      keyboardShouldPersistTaps="handled"
      bounces={false}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: {
    paddingTop: normalize(20),
    paddingHorizontal: PAGE_MARGIN,
    paddingBottom: APP_WINDOW.height * 0.06,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ITEM_BG_COLOR,
  },
  numberColumn: { flex: 1.3, alignItems: 'flex-start' },
  // An Arabic iPhone may set a line without letters from the right, whatever box it stands in.
  number: {
    fontFamily: Gilroy.Regular,
    fontSize: normalize(18),
    color: COLOR_WHITE,
    writingDirection: 'ltr',
  },
  searched: { fontFamily: Gilroy.Semibold },
  price: {
    flex: 1,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_WHITE,
    textAlign: 'right',
  },
  footer: { alignItems: 'center', paddingTop: 16 },
  footerText: { fontFamily: Gilroy.Bold, fontSize: normalize(12), color: COLOR_GREYISH },
});
