/**
 * Replaces react-native-web's `onLayout` (see `metro.config.js`). The original measures
 * one element at a time and forces a layout for each, which made up most of the cost of list rows.
 * This one reports all elements at once, in fractions of a pixel as on a phone.
 */
import { type RefObject, useLayoutEffect } from 'react';
import type { LayoutChangeEvent } from 'react-native';

type OnLayout = ((event: LayoutChangeEvent) => void) | null | undefined;

const handlers = new WeakMap<Element, OnLayout>();

const observer = new ResizeObserver((entries) => {
  for (const { target, borderBoxSize } of entries) {
    const element = target as HTMLElement;
    if (!element.isConnected) continue;
    const layout = {
      x: element.offsetLeft + (element.offsetParent?.clientLeft ?? 0),
      y: element.offsetTop + (element.offsetParent?.clientTop ?? 0),
      // Elements inside a line of text have no box size.
      width: borderBoxSize[0]?.inlineSize || element.offsetWidth,
      height: borderBoxSize[0]?.blockSize || element.offsetHeight,
    };
    const nativeEvent = { layout, target: element };
    handlers.get(element)?.({ nativeEvent, timeStamp: Date.now() } as unknown as LayoutChangeEvent);
  }
});

export default function useElementLayout(
  ref: RefObject<HTMLElement | null>,
  onLayout: OnLayout,
): void {
  useLayoutEffect(() => {
    if (ref.current) handlers.set(ref.current, onLayout);
  }, [ref, onLayout]);

  const isWanted = typeof onLayout === 'function';
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element || !isWanted) return;
    observer.observe(element);
    return () => observer.unobserve(element);
  }, [ref, isWanted]);
}
