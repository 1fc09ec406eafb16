import type { Ref } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/i18n/locale';
import { isIos } from '@/services/device/platform';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CardHandle, cardStyle, insetCardLook } from '@/ui/sheets/looks';
import { Sheet, type SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref?: Ref<SheetHandle>;
  onClose?: () => void;
  sheetContainerStyle?: StyleProp<ViewStyle>;
  sheetWrapper?: StyleProp<ViewStyle>;
  sheetDraggableIcon?: StyleProp<ViewStyle>;
};

export const PasswordChangedSheet = ({
  ref,
  onClose,
  sheetContainerStyle,
  sheetWrapper,
  sheetDraggableIcon,
}: Props) => (
  <Sheet
    ref={ref}
    name={strings('change_password_success')}
    height={normalize(isIos ? 220 : 260)}
    openDuration={250}
    animationType="fade"
    closeOnDragDown
    customStyles={{
      container: [insetCardLook.container, sheetContainerStyle],
      wrapper: [styles.backdrop, sheetWrapper],
      draggableIcon: [insetCardLook.draggableIcon, sheetDraggableIcon],
    }}
    onClose={onClose}
  >
    <View style={styles.card}>
      <CardHandle />
      <Image source={require('../../../assets/success_right_icon.png')} style={styles.picture} />
      <AppText style={styles.text} testID="changePsswdSuccessID">
        {strings('change_password_success')}
      </AppText>
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'transparent' },
  card: {
    ...cardStyle,
    width: '95%',
    alignSelf: 'center',
    alignItems: 'center',
    marginHorizontal: 0,
    padding: normalize(17),
  },
  picture: { width: normalize(70), height: normalize(70) },
  text: {
    marginTop: normalize(16),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(18),
    color: COLOR_BLACK,
    textAlign: 'center',
  },
});
