import { createElement, type MouseEvent, type PropsWithChildren, useRef } from 'react';
import { View } from 'react-native';
import { SWIPE_BEGINS } from './swipe';

/** Keeps a mouse that ends a swipe from clicking what is in the row. */
export function Content({ children }: PropsWithChildren) {
  const downAt = useRef(0);
  const handlers = {
    onPointerDownCapture: ({ clientX }: MouseEvent) => (downAt.current = clientX),
    onClickCapture: (click: MouseEvent) => {
      const isByPointer = click.detail > 0;
      if (isByPointer && Math.abs(click.clientX - downAt.current) > SWIPE_BEGINS) click.stopPropagation();
    },
  };
  return createElement('div', handlers, <View>{children}</View>);
}
