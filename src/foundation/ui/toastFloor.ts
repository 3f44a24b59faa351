import { useCallback, useEffect, useId, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { create } from 'zustand';

/** Heights of the footers and sheets at the bottom of the screen, by id. */
const useFloors = create<Readonly<Record<string, number>>>()(() => ({}));

const without = (id: string, { [id]: _, ...others }: Readonly<Record<string, number>>) => others;

/**
 * Returns an `onLayout` handler for a footer or sheet. While it is `inView`, toasts are placed above
 * it, so that they don't cover its buttons.
 */
export function useToastFloor(inView = true) {
  const id = useId();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (!inView) return;
    useFloors.setState({ [id]: height });
    return () => useFloors.setState((floors) => without(id, floors), true);
  }, [id, height, inView]);
  return useCallback(
    ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
    [],
  );
}

/** Height at the bottom of the screen that toasts must not cover. */
export const useToastFloorHeight = () =>
  useFloors((floors) => Math.max(0, ...Object.values(floors)));
