import { type ReactNode, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { isRTL } from '@/i18n/locale';
import { Content } from './Content';

type Props = {
  children: ReactNode;
  /** What the swipe reveals at the end of the row. Only a picture: the row makes a button of it. */
  action: ReactNode;
  /** What a screen reader says of the button. It names the row too. */
  actionLabel: string;
  actionTestID?: string;
  actionWidth?: number;
  onAction: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A row that is swiped towards the start of the line, to reveal one button. */
export function SwipedRow({ children, action, actionWidth: width = 60, onAction, ...props }: Props) {
  const row = useRef<SwipeableMethods>(null);
  const [isOpen, setIsOpen] = useState(false);

  const open = () => (isRTL() ? row.current?.openLeft() : row.current?.openRight());
  const close = () => row.current?.close();
  const act = () => {
    close();
    onAction();
  };
  const renderAction = () => (
    <View aria-hidden style={[styles.action, { width }]}>
      {action}
    </View>
  );

  return (
    <View style={props.style}>
      {/* In a browser the kit measures rightly only from left to right. Phones ignore `dir`. */}
      <GestureHandlerRootView style={styles.root} {...{ dir: 'ltr' }}>
        <Swipeable
          ref={row}
          {...(isRTL() ? { renderLeftActions: renderAction } : { renderRightActions: renderAction })}
          overshootLeft={false}
          overshootRight={false}
          onSwipeableWillOpen={() => setIsOpen(true)}
          onSwipeableWillClose={() => setIsOpen(false)}
        >
          <Content>{children}</Content>
        </Swipeable>
      </GestureHandlerRootView>
      {/* Always there for keyboards and screen readers, for fingers only while its picture shows. */}
      <Pressable
        role="button"
        aria-label={props.actionLabel}
        testID={props.actionTestID}
        style={[styles.button, { width }, !isOpen && styles.untouchable]}
        onPress={act}
        onFocus={open}
        onBlur={close}
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={act}
        onAccessibilityTap={act}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flexGrow: 1 },
  action: { alignItems: 'center', justifyContent: 'center' },
  button: { position: 'absolute', top: 0, bottom: 0, end: 0 },
  untouchable: { pointerEvents: 'none' },
});
