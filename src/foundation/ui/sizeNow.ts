import type { ComponentRef } from 'react';
import type { View } from 'react-native';

export type Size = { width: number; height: number };

/** How large a view is as soon as it is laid out, before it is drawn; null where that is not known yet. */
export function sizeNow(view: ComponentRef<typeof View> | null): Size | null {
  let size: Size | null = null;
  const take = (_x: number, _y: number, width: number, height: number) => {
    size = { width, height };
  };
  // Against itself, which leaves out whatever around it moves. The answer comes within the call.
  view?.measureLayout(view, take);
  return size;
}
