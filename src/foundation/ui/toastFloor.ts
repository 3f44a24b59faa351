import { useCallback, useEffect, useId } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { create } from 'zustand';

/** What stands at the bottom of the screen, by how much of it that covers. */
const useFloors = create<Readonly<Record<string, number>>>()(() => ({}));

const without = (id: string, { [id]: _, ...others }: Readonly<Record<string, number>>) => others;

/** For a footer or a sheet: toasts keep clear of it, and so of the keys in it. */
export function useToastFloor() {
  const id = useId();
  useEffect(() => () => useFloors.setState((floors) => without(id, floors), true), [id]);
  return useCallback(
    ({ nativeEvent }: LayoutChangeEvent) => useFloors.setState({ [id]: nativeEvent.layout.height }),
    [id],
  );
}

/** How much of the screen's lower part toasts leave free. */
export const useToastFloorHeight = () =>
  useFloors((floors) => Math.max(0, ...Object.values(floors)));
