import type { Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { getTimeDifferenceInMinutes } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CardHandle, cardStyle, insetCardLook } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  /** Milliseconds since 1970. */
  lastFailure: number;
  onClose?: () => void;
  sheetContainerStyle?: StyleProp<ViewStyle>;
  sheetWrapper?: StyleProp<ViewStyle>;
  sheetDraggableIcon?: StyleProp<ViewStyle>;
};

const LineBarred = images.svgImages.lineBarred;

/** Too many sign-ins have failed: how long the identity server keeps the account locked. */
export function AccountLockedSheet({
  ref,
  lastFailure,
  onClose,
  sheetContainerStyle,
  sheetWrapper,
  sheetDraggableIcon,
}: Props) {
  const message = formate(strings('msdin_not_recognized_message'), getTimeDifferenceInMinutes(lastFailure));

  return (
    <Sheet
      ref={ref}
      name={message}
      height={normalize(isIos ? 400 : 370)}
      openDuration={250}
      animationType="fade"
      closeOnDragDown
      customStyles={{
        container: [insetCardLook.container, sheetContainerStyle],
        wrapper: [insetCardLook.wrapper, sheetWrapper],
        draggableIcon: [insetCardLook.draggableIcon, sheetDraggableIcon],
      }}
      onClose={onClose}
    >
      <View style={styles.card}>
        <CardHandle />
        <LineBarred width={normalize(208)} />
        <AppText style={styles.title}>{strings('msdin_not_recognized_something_went_wrong')}</AppText>
        <AppText style={styles.message}>{message}</AppText>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardStyle,
    width: '95%',
    alignSelf: 'center',
    alignItems: 'center',
    marginHorizontal: 0,
    paddingVertical: normalize(17),
    paddingHorizontal: normalize(20),
    borderRadius: 20,
  },
  title: {
    marginTop: normalize(16),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(22),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
  message: {
    marginTop: normalize(12),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
});
