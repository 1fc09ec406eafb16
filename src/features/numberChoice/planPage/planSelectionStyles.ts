import { StyleSheet } from 'react-native';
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

export const planSelectionStyles = StyleSheet.create({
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
  layer: { ...StyleSheet.absoluteFill, zIndex: 1, backgroundColor: HOME_BACKGROUND_COLOR },
  behind: { zIndex: 0, opacity: 0 },
  itemContainer: {
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: normalize(13),
    backgroundColor: COLOR_WHITE,
    overflow: 'hidden',
  },
  borderSelection: { borderColor: COLOR_YELLOWISH_GREEN },
  rightContainer: {
    paddingVertical: 8,
    paddingStart: normalize(isIos ? 60 : 52),
    backgroundColor: COLOR_TIME_SLOT,
  },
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
    position: 'absolute',
    top: normalize(20),
    start: normalize(20),
    width: '110%',
    height: '90%',
    zIndex: 9999999,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: COLOR_TIME_SLOT,
  },
  loaderStyle1: { marginEnd: normalize(20), marginBottom: normalize(30) },
});
