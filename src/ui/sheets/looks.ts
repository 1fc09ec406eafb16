import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import {
  BOX_BORDER_COLOR,
  COLOR_BOTTOM_SHEET_WRAPPER_BG,
  COLOR_HELP_BG,
  COLOR_WHITE,
  DRAGGABLE_ICON_COLOR,
} from '@/theme/colors';
import { APP_WINDOW, normalize } from '@/theme/sizes';

export const BACKDROP = { backgroundColor: COLOR_BOTTOM_SHEET_WRAPPER_BG };

/** A white card that floats above the foot of the screen. */
export const floatingLook = StyleSheet.create({
  container: {
    width: APP_WINDOW.width * 0.92,
    alignSelf: 'center',
    marginBottom: normalize(20),
    paddingHorizontal: normalize(25),
    borderRadius: 20,
    backgroundColor: COLOR_WHITE,
  },
  wrapper: BACKDROP,
  draggableIcon: {
    width: normalize(60),
    height: normalize(5),
    marginTop: normalize(10),
    marginBottom: normalize(5),
    backgroundColor: DRAGGABLE_ICON_COLOR,
  },
});

/** A framed white panel at the foot of the screen. */
export const framedLook = StyleSheet.create({
  container: {
    width: '95%',
    alignSelf: 'center',
    borderRadius: normalize(10),
    borderWidth: 1,
    borderColor: COLOR_HELP_BG,
    // Keeps it a layer of its own: when a fade ends, Chromium would draw the backdrop twice in its corners.
    backfaceVisibility: 'hidden',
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

/** What a screen lays over the look of a sheet, part by part. */
export type SheetStyles = {
  sheetContainerStyle?: StyleProp<ViewStyle>;
  sheetWrapper?: StyleProp<ViewStyle>;
  sheetDraggableIcon?: StyleProp<ViewStyle>;
};

type Look = Record<'container' | 'wrapper' | 'draggableIcon', ViewStyle>;

export const withOwnStyles = (look: Look, own: SheetStyles) => ({
  container: [look.container, own.sheetContainerStyle],
  wrapper: [look.wrapper, own.sheetWrapper],
  draggableIcon: [look.draggableIcon, own.sheetDraggableIcon],
});
