import { StyleSheet, type ViewStyle } from 'react-native';
import { isRTL } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import {
  COLOR_DARK_GREY,
  COLOR_TIME_SLOT,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
  HOME_BACKGROUND_COLOR,
  VIOLET_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import type { Tab } from './usePlanPickers';

const fixed = StyleSheet.create({
  screen: { flex: 1 },
  twoUpperColumnContainer: {
    flexDirection: 'row',
    justifyContent: 'center',
    height: normalize(40),
    marginTop: 28,
    marginHorizontal: 20,
  },
  unSelectedbox: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: VIOLET_COLOR,
  },
  selectedbox: { backgroundColor: VIOLET_COLOR },
  unSelectedText: { fontFamily: Gilroy.Bold, fontSize: normalize(14), color: VIOLET_COLOR },
  selectedText: { color: COLOR_WHITE },
  borderLeftRadiusStyle: { borderTopStartRadius: 20, borderBottomStartRadius: 20 },
  borderRightRadiusStyle: { borderTopEndRadius: 20, borderBottomEndRadius: 20, borderStartWidth: 0 },
  bodies: { flex: 1 },
  itemContainer: {
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: normalize(13),
    backgroundColor: COLOR_WHITE,
    overflow: 'hidden',
  },
  borderSelection: { borderColor: COLOR_YELLOWISH_GREEN },
  roundedSelectionContainer: {
    width: normalize(25),
    height: normalize(25),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: normalize(25),
    borderWidth: 1,
    borderColor: COLOR_DARK_GREY,
    backgroundColor: COLOR_WHITE,
  },
  textMonthlySize: {
    fontFamily: Gilroy.Bold,
    fontSize: normalize(25),
    lineHeight: normalize(isRTL() ? 36 : 25),
    color: COLOR_WHITE,
  },
  next: { marginBottom: 20 },
  loaderView: {
    ...StyleSheet.absoluteFill,
    top: normalize(20),
    zIndex: 9999999,
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: COLOR_TIME_SLOT,
  },
  loaderStyle1: { marginBottom: normalize(30) },
});

const layer = (isInFront: boolean): ViewStyle => ({
  ...StyleSheet.absoluteFill,
  zIndex: isInFront ? 1 : 0,
  opacity: isInFront ? 1 : 0,
  backgroundColor: HOME_BACKGROUND_COLOR,
});

export const planSelectionStyles = {
  ...fixed,
  scrollStyle: (tab: Tab) => layer(tab === 'build'),
  suggestedContainer: (tab: Tab) => layer(tab === 'suggested'),
  /** The price strip under a suggested plan. */
  rightContainer: (isSelected: boolean): ViewStyle => ({
    paddingVertical: 8,
    paddingStart: normalize(isIos ? 60 : 52),
    backgroundColor: isSelected ? COLOR_YELLOWISH_GREEN : COLOR_TIME_SLOT,
  }),
};
