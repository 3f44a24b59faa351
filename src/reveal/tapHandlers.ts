import type { GestureResponderEvent } from 'react-native';
import { isSecondTap } from '@/foundation/ui/lastPressed';

export type PagePoint = { pageX: number; pageY: number };
export type TouchWatch = {
  start: (point: PagePoint) => void;
  end: (point: PagePoint) => void;
  cancel: () => void;
};

const at = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({ pageX, pageY });

/**
 * Observes all touches in a view, including those on buttons, without becoming the responder. Leaves
 * out the second tap of a double tap, which would skip what the first one has opened.
 */
export const tapHandlers = ({ start, end, cancel }: TouchWatch) => ({
  onTouchStart: (event: GestureResponderEvent) => {
    if (!isSecondTap(event.nativeEvent)) start(at(event));
  },
  onTouchEnd: (event: GestureResponderEvent) => end(at(event)),
  onTouchCancel: cancel,
});
