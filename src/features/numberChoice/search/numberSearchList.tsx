import { Fragment, memo, useCallback } from 'react';
import { Dimensions, FlatList, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_DARK_GREY, COLOR_GREYISH, COLOR_WHITE, ITEM_BG_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { LeftToRight } from '@/ui/LeftToRight';
import { priceText } from '@/ui/numbers/priceText';
import type { Category } from '../categories';
import { CategoryBadge } from './CategoryBadge';
import { BRONZE, FREE, GOLD, type NumberRecord, SILVER } from '../numberRecord';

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

type Props = {
  /** The rows, in their order. */
  spliceNumberList: NumberRecord[];
  categoriesList: Category[];
  /** The category filter applies. */
  isEnabled: boolean;
  isFreeCategorySelected: boolean;
  isBronzeCategorySelected: boolean;
  isSilverCategorySelected: boolean;
  isGoldCategorySelected: boolean;
  showGoldCategoryNotFoundBanner: boolean;
  showBronzeCategoryNotFoundBanner: boolean;
  showSilverCategoryNotFoundBanner: boolean;
  /** There are more numbers than these. */
  isLoadMoreExists: boolean;
  loadNumberChunk: () => void;
  bookOnPressHandler: (number: NumberRecord) => void;
};

/** The numbers to choose from. It is drawn anew only when its own data change, never while somebody types. */
export const numberSearchList = memo(function NumberSearchList({
  spliceNumberList,
  categoriesList,
  isEnabled,
  loadNumberChunk,
  bookOnPressHandler,
  ...props
}: Props) {
  const selected =
    (props.isFreeCategorySelected && FREE) ||
    (props.isSilverCategorySelected && SILVER) ||
    (props.isBronzeCategorySelected && BRONZE) ||
    (props.isGoldCategorySelected && GOLD);
  const hasNotice =
    (props.isGoldCategorySelected && props.showGoldCategoryNotFoundBanner) ||
    (props.isBronzeCategorySelected && props.showBronzeCategoryNotFoundBanner) ||
    (props.isSilverCategorySelected && props.showSilverCategoryNotFoundBanner);

  const renderItem = useCallback(
    ({ item, index }: { item: NumberRecord; index: number }) => {
      const categoryId = categoriesList.find(({ id }) => id === item.category)?.id;
      const isHidden = isEnabled && selected && selected !== categoryId;
      return isHidden ? null : (
        <Row number={item} categoryId={categoryId} index={index} onPress={bookOnPressHandler} />
      );
    },
    [categoriesList, isEnabled, selected, bookOnPressHandler],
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
      keyExtractor={({ msisdnId }) => String(msisdnId)}
      ListFooterComponent={props.isLoadMoreExists && !hasNotice ? renderFooter : null}
      onEndReached={loadNumberChunk}
      onEndReachedThreshold={0.01}
      initialNumToRender={12}
      windowSize={ALL_SCREENS}
      bounces={false}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingTop: normalize(20), paddingBottom: Dimensions.get('window').height * 0.06 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ITEM_BG_COLOR,
  },
  numberColumn: { flex: 1.3, alignItems: 'flex-start' },
  number: { fontFamily: Gilroy.Regular, fontSize: normalize(18), color: COLOR_WHITE },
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
