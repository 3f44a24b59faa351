import { useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, PanResponder } from 'react-native';

const leastPx = 64;
/** A tap may slip a little. */
const slackPx = 8;

/** Browsers know no pull on a list: it is told from a drag downwards that begins at the list's top. */
export function usePullDown(onPull: () => void) {
  const top = useRef(true);
  const latest = useRef(onPull);
  latest.current = onPull;
  const [pan] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        top.current && dy > slackPx && dy > Math.abs(dx),
      onPanResponderRelease: (_, { dy }) => {
        if (dy >= leastPx) latest.current();
      },
    }),
  );
  return {
    panHandlers: pan.panHandlers,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      top.current = nativeEvent.contentOffset.y <= 0;
    },
  };
}
