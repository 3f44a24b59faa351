import { useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, PanResponder } from 'react-native';

const leastPx = 64;
/** Tolerance for a finger that slips during a tap. */
const slackPx = 8;

/** Pull to refresh for browsers: detects a downward drag that begins at the top of the list. */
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
