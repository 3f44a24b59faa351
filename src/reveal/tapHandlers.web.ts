import type { PointerEvent } from 'react-native';
import type { PagePoint, TouchWatch } from './tapHandlers';

const at = ({ nativeEvent }: PointerEvent): PagePoint => {
  const { pageX, pageY } = nativeEvent;
  return { pageX, pageY };
};

/** Pointer events cover both mouse and touch. */
export const tapHandlers = ({ start, end, cancel }: TouchWatch) => ({
  onPointerDown: (event: PointerEvent) => start(at(event)),
  onPointerUp: (event: PointerEvent) => end(at(event)),
  onPointerCancel: cancel,
});
