import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { extraImages } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { floatingLook } from '@/ui/sheets/looks';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';

type Props = {
  ref: RefObject<SheetHandle | null>;
  /** However it was closed: the next step is to choose another slot. */
  onClose: () => void;
};

const Cross = extraImages.ic_cross;

/** The booked delivery slot has gone by. */
export const TimeSlotSheet = ({ ref, onClose }: Props) => (
  <RatioBottomSheet
    ref={ref}
    name={strings('time_slot_not_valid')}
    heightRatio={0.45}
    sheetContainerStyle={[floatingLook.container, styles.sheet]}
    onClose={onClose}
    RenderComponent={() => (
      <View style={styles.content}>
        <Cross width={normalize(60)} height={normalize(60)} />
        <SheetTitle>{strings('bottom_sheet_something_went_wrong')}</SheetTitle>
        <SheetText style={styles.text}>{strings('time_slot_not_valid')}</SheetText>
        <Button
          text={strings('available_slots')}
          style={styles.button}
          onPress={() => ref.current?.close()}
          testID="availableSlotsBtnId"
        />
      </View>
    )}
  />
);

const styles = StyleSheet.create({
  sheet: { borderWidth: 0 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'space-between', padding: normalize(17) },
  text: { fontSize: normalize(16) },
  button: { width: '70%', marginTop: 0 },
});
