/**
 * The browser build's `onLayout`. By itself it measures one element after another, each from the top of the
 * page down, and the page is laid out anew in between: rows of a list cost more for that than for all else.
 * The bundler puts this file in its place. It tells of all elements at once, in fractions of a pixel as a
 * phone does.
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
      // What stands within a line of words has no box.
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
