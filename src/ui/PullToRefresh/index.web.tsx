import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewInstance } from 'react-native';
import { VIOLET_COLOR } from '@/theme/colors';
import type { PullToRefreshComponent } from './types';

/** Points that count as a pull. */
const ENOUGH = 70;
const FURTHEST = 110;

type Pull = { from: number; by: number };

/** The toolkit's own control does nothing in a browser. */
export const PullToRefresh: PullToRefreshComponent = ({ onRefresh, style, children }) => {
  const frame = useRef<ViewInstance>(null);
  const refresh = useRef(onRefresh);
  refresh.current = onRefresh;
  const [pulledBy, setPulledBy] = useState(0);

  useEffect(() => {
    const element = frame.current as unknown as HTMLElement;
    // Around what scrolls, or since react-native-web 0.22 within it.
    const scroller = (element.lastElementChild ?? element.parentElement) as HTMLElement;
    // Else the browser would load the page anew.
    scroller.style.overscrollBehaviorY = 'contain';
    // Else a pull with the mouse marks texts, and the next one would carry them off.
    scroller.style.userSelect = 'none';
    let pull: Pull | undefined;

    const begin = (y: number) => {
      pull = scroller.scrollTop <= 0 ? { from: y, by: 0 } : undefined;
    };
    const follow = (y: number) => {
      if (!pull) return;
      pull.by = scroller.scrollTop > 0 ? 0 : Math.min(FURTHEST, Math.max(0, y - pull.from));
      setPulledBy(pull.by);
    };
    const end = () => {
      if (pull && pull.by >= ENOUGH) refresh.current();
      pull = undefined;
      setPulledBy(0);
    };

    const listeners = new AbortController();
    const options = { signal: listeners.signal, passive: true };
    scroller.addEventListener('touchstart', ({ touches }) => begin(touches[0].clientY), options);
    scroller.addEventListener('touchmove', ({ touches }) => follow(touches[0].clientY), options);
    scroller.addEventListener('touchend', end, options);
    scroller.addEventListener('touchcancel', end, options);
    scroller.addEventListener('mousedown', ({ clientY }) => begin(clientY), options);
    window.addEventListener('mousemove', ({ clientY }) => follow(clientY), options);
    window.addEventListener('mouseup', end, options);
    return () => listeners.abort();
  }, []);

  return (
    <View ref={frame} style={style}>
      {pulledBy > 0 && (
        <View style={[styles.indicator, { height: pulledBy / 2, opacity: Math.min(1, pulledBy / ENOUGH) }]}>
          <ActivityIndicator color={VIOLET_COLOR} />
        </View>
      )}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  indicator: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
