import { Dimensions, StyleSheet, View } from 'react-native';
import {
  BOX_BORDER_COLOR,
  COLOR_BOTTOM_SHEET_HANDLE,
  COLOR_BOTTOM_SHEET_WRAPPER_BG,
  COLOR_HELP_BG,
  COLOR_WHITE,
  DRAGGABLE_ICON_COLOR,
} from '@/theme/colors';
import { normalize } from '@/theme/sizes';

const BACKDROP = { backgroundColor: 'rgba(0,0,0,0.5)' };

/** A white card that floats above the foot of the screen. */
export const floatingLook = StyleSheet.create({
  container: {
    width: Dimensions.get('window').width * 0.92,
    alignSelf: 'center',
    marginBottom: normalize(20),
    paddingHorizontal: normalize(25),
    borderRadius: 20,
    backgroundColor: COLOR_WHITE,
  },
  wrapper: { backgroundColor: COLOR_BOTTOM_SHEET_WRAPPER_BG },
  draggableIcon: {
    width: normalize(60),
    height: normalize(5),
    marginTop: normalize(10),
    marginBottom: normalize(5),
    backgroundColor: DRAGGABLE_ICON_COLOR,
  },
});

/** The sheet itself is invisible: its content is a card that draws its own handle bar, `CardHandle`. */
export const insetCardLook = StyleSheet.create({
  container: { borderRadius: 20, backgroundColor: 'transparent' },
  wrapper: BACKDROP,
  draggableIcon: { backgroundColor: 'transparent' },
});

/** A framed white panel at the foot of the screen. */
export const framedLook = StyleSheet.create({
  container: {
    width: '95%',
    alignSelf: 'center',
    borderRadius: normalize(10),
    borderWidth: 1,
    borderColor: COLOR_HELP_BG,
    backgroundColor: COLOR_WHITE,
  },
  wrapper: BACKDROP,
  draggableIcon: {
    width: normalize(80),
    height: 5,
    marginTop: normalize(12),
    backgroundColor: BOX_BORDER_COLOR,
  },
});

export const cardStyle = {
  marginHorizontal: normalize(10),
  borderRadius: normalize(20),
  backgroundColor: COLOR_WHITE,
};

export const CardHandle = () => <View style={styles.cardHandle} />;

const styles = StyleSheet.create({
  cardHandle: {
    width: normalize(60),
    height: 5,
    alignSelf: 'center',
    marginBottom: '9%',
    borderRadius: normalize(28),
    backgroundColor: COLOR_BOTTOM_SHEET_HANDLE,
  },
});
