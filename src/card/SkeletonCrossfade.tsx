import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { hiddenFromScreenReader } from '@/foundation/ui/hiddenFromScreenReader';
import { fadeTo, play } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = {
  /** Without it the content appears at once. */
  animate: boolean;
  /** Fades out over the content. */
  placeholder: ReactNode;
  children: ReactNode;
};

/** Fades the skeleton out once the content has loaded. */
export function SkeletonCrossfade({ animate, placeholder, children }: Props) {
  const [curtain] = useState(() => new Animated.Value(1));
  const [covered, setCovered] = useState(animate);
  useEffect(() => {
    if (!covered) return;
    return play(fadeTo(curtain, 0, duration.fast), () => setCovered(false));
  }, [covered, curtain]);
  return (
    <View>
      {children}
      {covered && (
        <Animated.View style={[styles.curtain, { opacity: curtain }]} {...hiddenFromScreenReader}>
          {placeholder}
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  curtain: { ...StyleSheet.absoluteFill, backgroundColor: colors.bg, pointerEvents: 'none' },
});
