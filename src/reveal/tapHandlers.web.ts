import type { PointerEvent } from 'react-native';
import type { PagePoint, TouchWatch } from './tapHandlers';

const at = ({ nativeEvent }: PointerEvent): PagePoint => {
  const { pageX, pageY } = nativeEvent;
  return { pageX, pageY };
};

/** A browser is played with a mouse as well as with a finger; pointer events know both. */
export const tapHandlers = ({ start, end, cancel }: TouchWatch) => ({
  onPointerDown: (event: PointerEvent) => start(at(event)),
  onPointerUp: (event: PointerEvent) => end(at(event)),
  onPointerCancel: cancel,
});
