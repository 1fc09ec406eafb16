import { useRef } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { HOME_TAB_ROUTE } from '@/services/routes';
import { useAppEvent } from '@/ui/hooks/events';

/** Scrolls to the top when the home tab is pressed again, and to the choice of offers when asked. */
export const useScrolling = () => {
  const scroller = useRef<ScrollViewInstance>(null);
  const offersAt = useRef(0);

  useAppEvent(APP_EVENTS_ENUM.navigationBottomTabPressed, tab => {
    if (tab === HOME_TAB_ROUTE) scroller.current?.scrollTo({ y: 0, animated: true });
  });

  return {
    scroller,
    followOffers: ({ nativeEvent }: LayoutChangeEvent) => {
      offersAt.current = nativeEvent.layout.y;
    },
    scrollToOffers: () => scroller.current?.scrollTo({ y: offersAt.current, animated: true }),
  };
};
