import type { ComponentRef } from 'react';
import type { View } from 'react-native';

export type Size = { width: number; height: number };

/**
 * Returns the size of a view in a layout effect, before it is painted. Null if it is not known yet.
 */
export function sizeNow(view: ComponentRef<typeof View> | null): Size | null {
  let size: Size | null = null;
  const take = (_x: number, _y: number, width: number, height: number) => {
    size = { width, height };
  };
  // Measured relative to itself, so that animated parents don't matter. The callback runs
  // synchronously.
  view?.measureLayout(view, take);
  return size;
}
