import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { type Size, sizeNow } from './sizeNow';

/**
 * For what is drawn otherwise once its size is known: `onLayout` by itself tells only when a first drawing has been
 * seen. Its result goes to the view.
 */
export function useSize(onSize: (size: Size) => void) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const told = useRef<Size | null>(null);
  const tell = (size: Size) => {
    // In a browser whatever lies on a covered screen has none, and gets back the one it had.
    if (size.width === 0 && size.height === 0) return;
    if (size.width === told.current?.width && size.height === told.current.height) return;
    told.current = size;
    onSize(size);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: later sizes come by `onLayout`
  useLayoutEffect(() => {
    const size = sizeNow(ref.current);
    if (size) tell(size);
  }, []);
  return { ref, onLayout: ({ nativeEvent }: LayoutChangeEvent) => tell(nativeEvent.layout) };
}
