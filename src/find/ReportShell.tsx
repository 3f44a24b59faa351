import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { fadeTo } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = {
  testID: string;
  /** Skips the fade-in. */
  still: boolean;
  /** Called when the background is opaque. */
  onShown: () => void;
  children: ReactNode;
};

/** The report's background, which fades in over the scan. */
export function ReportShell({ testID, still, onShown, children }: Props) {
  const { height } = useSafeAreaFrame();
  const [opacity] = useState(() => new Animated.Value(still ? 1 : 0));
  const shown = useEffectEvent(onShown);

  useEffect(() => {
    if (still) return shown();
    const fade = fadeTo(opacity, 1, duration.fast);
    fade.start(({ finished }) => {
      if (finished) shown();
    });
    return () => fade.stop();
  }, [still, opacity]);

  return (
    <Animated.View testID={testID} style={[styles.shell, { height, opacity }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ shell: { backgroundColor: colors.bg } });
