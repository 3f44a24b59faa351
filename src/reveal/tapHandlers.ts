import type { GestureResponderEvent } from 'react-native';

export type PagePoint = { pageX: number; pageY: number };
export type TouchWatch = {
  start: (point: PagePoint) => void;
  end: (point: PagePoint) => void;
  cancel: () => void;
};

const at = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({ pageX, pageY });

/** Observes all touches in a view, including those on buttons, without becoming the responder. */
export const tapHandlers = ({ start, end, cancel }: TouchWatch) => ({
  onTouchStart: (event: GestureResponderEvent) => start(at(event)),
  onTouchEnd: (event: GestureResponderEvent) => end(at(event)),
  onTouchCancel: cancel,
});
