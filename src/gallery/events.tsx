import { useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';

let events: string[] = [];
let redraw = () => {};

/** Shows a callback that a widget made, at the foot of the gallery. */
export const report = (...event: unknown[]) => {
  events = [...events, event.join(' ')].slice(-8);
  redraw();
};

/** A callback that only reports. */
export const reports =
  (name: string) =>
  (...values: unknown[]) =>
    report(name, ...values.filter(value => ['string', 'number', 'boolean'].includes(typeof value)));

const subscribe = (listener: () => void) => {
  redraw = listener;
  return () => {};
};

export const Events = () => (
  <Text testID="events" numberOfLines={1} style={styles.events}>
    {useSyncExternalStore(subscribe, () => events).join(' | ')}
  </Text>
);

const styles = StyleSheet.create({
  events: { height: 22, paddingHorizontal: 8, fontSize: 11, lineHeight: 22, backgroundColor: '#EDE4FB' },
});
