import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useDeviceLook } from '@/api/stores/scannerStore';
import { deviceLookColors, devicePreview, deviceSeam } from '@/foundation/lookColors';
import { DeviceSeam } from '@/foundation/ui/DeviceSeam';
import { fadeTo } from '@/foundation/ui/motion';
import { radius } from '@/tokens/layout';

type Seam = { key: string; stops: string[]; repeat: number };

/** The stripe along the bar's top edge. A new look's stripe fades in over the old one. */
export function TabBarSeam() {
  const { seamStops, seamRepeat } = deviceLookColors(useDeviceLook()).body;
  const key = seamStops ? `${seamStops.join()}x${seamRepeat}` : '';
  const seam: Seam = { key, stops: seamStops ?? [], repeat: seamRepeat };
  const [shown, setShown] = useState({ under: null as Seam | null, over: seam });
  const fade = useRef(new Animated.Value(1)).current;

  if (shown.over.key !== key) setShown({ under: shown.over, over: seam });

  // Before the first paint of the new stripe, or it would flash.
  useLayoutEffect(() => {
    if (!shown.under) return;
    fade.setValue(0);
    fadeTo(fade, 1, devicePreview.swapMs).start(({ finished }) => {
      if (finished) setShown((now) => ({ ...now, under: null }));
    });
  }, [shown.under, fade]);

  return (
    <View style={styles.body}>
      {shown.under && <Stripe seam={shown.under} />}
      <Animated.View style={[styles.over, { opacity: fade }]}>
        <Stripe seam={shown.over} />
      </Animated.View>
    </View>
  );
}

function Stripe({ seam }: { seam: Seam }) {
  if (seam.stops.length === 0) return null;
  return (
    <View style={styles.over}>
      <DeviceSeam stops={seam.stops} repeat={seam.repeat} height={deviceSeam.height} />
    </View>
  );
}

const styles = StyleSheet.create({
  body: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderRadius: radius.key,
    pointerEvents: 'none',
  },
  over: { position: 'absolute', top: 0, left: 0, right: 0 },
});
