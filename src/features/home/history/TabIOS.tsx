import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

type Props = {
  tabs?: readonly string[];
  onTabPress?: (index: number) => void;
  activeTabColor?: string;
  tabColor?: string;
  activeTabTextColor?: string;
  initialTabIndex?: number;
  tabContainerStyle?: StyleProp<ViewStyle>;
  tabLabelStyle?: StyleProp<TextStyle>;
};

/** A row of segments of which one is chosen. */
export const TabIOS = ({
  tabs = [],
  onTabPress,
  activeTabColor = VIOLET_COLOR,
  tabColor = 'transparent',
  activeTabTextColor = 'white',
  initialTabIndex = 0,
  tabContainerStyle,
  tabLabelStyle,
}: Props) => {
  const [chosen, setChosen] = useState(initialTabIndex);

  return (
    <View
      style={[styles.frame, { borderColor: activeTabColor }, tabContainerStyle]}
      accessibilityRole="tablist"
    >
      {tabs.map((label, index) => {
        const isChosen = index === chosen;
        return (
          <AppTouchable
            key={label}
            style={[
              styles.segment,
              { backgroundColor: isChosen ? activeTabColor : tabColor },
              index === 0 && styles.first,
              index === tabs.length - 1 && styles.last,
            ]}
            onPress={() => {
              setChosen(index);
              onTabPress?.(index);
            }}
            accessibilityRole="tab"
            aria-selected={isChosen}
            testID="TabIosButtonID"
          >
            <AppText
              style={[
                styles.label,
                { color: isChosen ? activeTabTextColor : activeTabColor },
                isChosen && styles.chosenLabel,
                tabLabelStyle,
              ]}
              testID="TabIosTextID"
            >
              {label}
            </AppText>
          </AppTouchable>
        );
      })}
      <View style={[styles.border, { borderColor: activeTabColor }]} pointerEvents="none" />
    </View>
  );
};

const corner = normalize(20);

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', height: normalize(40) },
  // Lies over the segments, so that no gap shows between the border and the chosen one.
  border: { ...StyleSheet.absoluteFill, borderWidth: 2, borderRadius: corner },
  segment: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  first: { borderTopStartRadius: corner, borderBottomStartRadius: corner },
  last: { borderTopEndRadius: corner, borderBottomEndRadius: corner },
  label: { fontFamily: Gilroy.Semibold, fontSize: normalize(14) },
  chosenLabel: { fontFamily: Gilroy.Bold },
});
