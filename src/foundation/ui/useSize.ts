import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { type Size, sizeNow } from './sizeNow';

/**
 * Reports a view's size before the first paint, if possible. `onLayout` alone reports it only
 * afterwards. Spread the result into the view.
 */
export function useSize(onSize: (size: Size) => void) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const told = useRef<Size | null>(null);
  const tell = (size: Size) => {
    // In a browser, views on a covered screen have the size 0. Ignore it, as they get their old
    // size back.
    if (size.width === 0 && size.height === 0) return;
    if (size.width === told.current?.width && size.height === told.current.height) return;
    told.current = size;
    onSize(size);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: `onLayout` reports later sizes
  useLayoutEffect(() => {
    const size = sizeNow(ref.current);
    if (size) tell(size);
  }, []);
  return { ref, onLayout: ({ nativeEvent }: LayoutChangeEvent) => tell(nativeEvent.layout) };
}
