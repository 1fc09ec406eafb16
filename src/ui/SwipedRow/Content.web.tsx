import { createElement, type MouseEvent, type PropsWithChildren, useRef } from 'react';
import { View } from 'react-native';
import { isRTL } from '@/i18n/locale';

/** Points after which a movement is a swipe. */
const SWIPE_BEGINS = 10;

/** Turns the row's content back to the app's direction, and keeps a mouse that ends a swipe from clicking it. */
export function Content({ children }: PropsWithChildren) {
  const downAt = useRef(0);
  return createElement(
    'div',
    {
      onPointerDownCapture: ({ clientX }: MouseEvent) => (downAt.current = clientX),
      onClickCapture: (click: MouseEvent) => {
        const isByPointer = click.detail > 0;
        if (isByPointer && Math.abs(click.clientX - downAt.current) > SWIPE_BEGINS) click.stopPropagation();
      },
    },
    <View {...{ dir: isRTL() ? 'rtl' : 'ltr' }}>{children}</View>,
  );
}
