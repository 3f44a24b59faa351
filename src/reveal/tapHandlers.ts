import type { GestureResponderEvent } from 'react-native';

export type PagePoint = { pageX: number; pageY: number };
export type TouchWatch = {
  start: (point: PagePoint) => void;
  end: (point: PagePoint) => void;
  cancel: () => void;
};

const at = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({ pageX, pageY });

/** Watches every touch in a view, those on its keys included, without taking any. */
export const tapHandlers = ({ start, end, cancel }: TouchWatch) => ({
  onTouchStart: (event: GestureResponderEvent) => start(at(event)),
  onTouchEnd: (event: GestureResponderEvent) => end(at(event)),
  onTouchCancel: cancel,
});
