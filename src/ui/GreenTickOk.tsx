import { StyleSheet, View } from 'react-native';
import { COLOR_TIME_SLOT, COLOR_WHITE, DISABLED_BUTTON_COLOR, SELECTED_GREEN_COLOR_V2 } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';

const WhiteTick = images.svgImages.planSelection.whiteTick;

/** The mark on the corner of a card that can be chosen. */
export const GreenTickOk = ({ highlightItem }: { highlightItem?: boolean }) => (
  <View style={styles.mark}>
    <View style={[styles.tick, highlightItem && styles.chosen]}>
      {highlightItem && <WhiteTick width={10} height={10} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    end: 2,
    top: -normalize(12),
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: COLOR_TIME_SLOT,
    borderRadius: 14,
    backgroundColor: COLOR_WHITE,
  },
  tick: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: DISABLED_BUTTON_COLOR,
  },
  chosen: { backgroundColor: SELECTED_GREEN_COLOR_V2 },
});
