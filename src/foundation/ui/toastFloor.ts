import { useCallback, useEffect, useId } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { create } from 'zustand';

/** Heights of the footers and sheets at the bottom of the screen, by id. */
const useFloors = create<Readonly<Record<string, number>>>()(() => ({}));

const without = (id: string, { [id]: _, ...others }: Readonly<Record<string, number>>) => others;

/**
 * Returns an `onLayout` handler for a footer or sheet. Toasts are placed above it, so that they
 * don't cover its buttons.
 */
export function useToastFloor() {
  const id = useId();
  useEffect(() => () => useFloors.setState((floors) => without(id, floors), true), [id]);
  return useCallback(
    ({ nativeEvent }: LayoutChangeEvent) => useFloors.setState({ [id]: nativeEvent.layout.height }),
    [id],
  );
}

/** Height at the bottom of the screen that toasts must not cover. */
export const useToastFloorHeight = () =>
  useFloors((floors) => Math.max(0, ...Object.values(floors)));
