import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { animateTo, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';

type Props = {
  leaving: boolean;
  /** Includes the gap to the next row, so that the rows below close up smoothly. */
  height?: number;
  /** Delay before the row fades out, so that its last text can be read. */
  readMs?: number;
  onGone: () => void;
  children: ReactNode;
};

/** Fades out a row that has been removed from its list. */
export function LeavingRow({ leaving, height, readMs = 0, onGone, children }: Props) {
  const [opacity] = useState(() => new Animated.Value(1));
  const [room] = useState(() => new Animated.Value(1));
  const latest = useRef({ height, readMs, onGone });
  latest.current = { height, readMs, onGone };

  useEffect(() => {
    if (!leaving) return;
    const fade = fadeTo(opacity, 0, duration.base);
    const close = animateTo(room, { delay: 0, dur: duration.base }, { toValue: 0, native: false });
    const away = latest.current.height === undefined ? [fade] : [fade, close];
    const run = Animated.sequence([Animated.delay(latest.current.readMs), ...away]);
    const stop = play(run, () => latest.current.onGone());
    // The row may be shown again: restore its opacity.
    return () => {
      stop();
      jumpTo(opacity).start();
      room.setValue(1);
    };
  }, [leaving, opacity, room]);

  const shown = <Animated.View style={{ opacity }}>{children}</Animated.View>;
  if (!leaving) return <Animated.View style={{ height }}>{shown}</Animated.View>;
  const closing = height === undefined ? undefined : Animated.multiply(room, height);
  return <Animated.View style={[styles.leaving, { height: closing }]}>{shown}</Animated.View>;
}

const styles = StyleSheet.create({ leaving: { overflow: 'hidden', pointerEvents: 'none' } });
