import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { fadeTo, play } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';

type Props = {
  from: ReactNode;
  /** Replaces `from` as soon as it is set. */
  to: ReactNode;
  /** Fades. Otherwise the content is replaced at once. */
  live: boolean;
  height: number;
};

/** A slot whose content is replaced once. */
export function FadeSwap({ from, to, live, height }: Props) {
  const [progress] = useState(() => new Animated.Value(0));
  const [swapped, setSwapped] = useState(false);
  const swaps = to != null && live && !swapped;

  useEffect(() => {
    if (!swaps) return;
    return play(fadeTo(progress, 1, duration.base), () => setSwapped(true));
  }, [swaps, progress]);

  if (!swaps) return <View style={{ height }}>{to ?? from}</View>;
  return (
    <View style={{ height }}>
      <Animated.View
        aria-hidden
        style={[StyleSheet.absoluteFill, { opacity: Animated.subtract(1, progress) }]}
      >
        {from}
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: progress }]}>{to}</Animated.View>
    </View>
  );
}
