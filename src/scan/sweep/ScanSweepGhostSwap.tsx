import { memo, useCallback, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { fadeTo, play } from '@/foundation/ui/motion';
import { createTrackedValue } from '@/platform/follow/createTrackedValue';
import { ScanSweepSilhouette, type SilhouetteLook } from './ScanSweepSilhouette';

type Ghost = { url: string | null; monogram: string; unowned: boolean };
type GhostLayer = Ghost & { key: string };
/** The silhouette that fades out, and the progress of the cross-fade. */
type Outgoing = { layer: GhostLayer; mix: Animated.Value };

type Props = SilhouetteLook & {
  /** The candidate with the ring; null while the row is not running. */
  swapKey: string | null;
  swapMs: number;
  url: string | null;
  monogram: string;
  unowned?: boolean;
};

type Swap = { shown: GhostLayer; outgoing: Outgoing | null; readyKey: string | null };

const base = 'base';

function swapTo({ shown, outgoing, readyKey }: Swap, layer: GhostLayer): Swap {
  const fades = layer.key !== base && shown.key !== base && outgoing?.layer.key !== layer.key;
  if (!fades) return { shown: layer, outgoing: null, readyKey: null };
  // Skip a silhouette that never loaded: the last visible one fades into the newest.
  const pending = outgoing !== null && readyKey !== shown.key;
  const leaving = pending ? outgoing : { layer: shown, mix: new Animated.Value(0) };
  return { shown: layer, outgoing: leaving, readyKey: null };
}

/** Cross-fades between the silhouettes of the candidates. Each stays until the next has loaded. */
export const ScanSweepGhostSwap = memo(function ScanSweepGhostSwap(props: Props) {
  const { swapKey, swapMs, url, monogram, unowned = false, ...look } = props;
  const key = swapKey === null ? base : `g:${swapKey}`;
  const wanted: GhostLayer = { key, url, monogram, unowned };
  const [swap, setSwap] = useState<Swap>({ shown: wanted, outgoing: null, readyKey: null });
  const { shown, outgoing } = swap;
  if (shown.key !== key) setSwap(swapTo(swap, wanted));
  else if (shown.url !== url || shown.monogram !== monogram || shown.unowned !== unowned) {
    setSwap({ ...swap, shown: wanted });
  }

  const ready = swap.readyKey === key;
  const onReady = useCallback(() => setSwap((now) => ({ ...now, readyKey: key })), [key]);
  useEffect(() => {
    if (!outgoing || !ready) return;
    const run = fadeTo(outgoing.mix, 1, Math.max(0, swapMs));
    return play(run, () =>
      setSwap((now) => (now.outgoing === outgoing ? { ...now, outgoing: null } : now)),
    );
  }, [outgoing, ready, swapMs]);

  const fading = outgoing !== null && outgoing.layer.key !== key;
  // A silhouette may return before it has faded out. On phones, the number 1 would not replace the
  // opacity that the interrupted fade has left.
  const [opaque] = useState(() => createTrackedValue(1));
  return (
    <>
      {fading && (
        <Animated.View
          key={outgoing.layer.key}
          style={[styles.layer, { opacity: Animated.subtract(1, outgoing.mix) }]}
        >
          <ScanSweepSilhouette {...look} {...ghostOf(outgoing.layer)} />
        </Animated.View>
      )}
      <Animated.View key={key} style={[styles.layer, { opacity: fading ? outgoing.mix : opaque }]}>
        <ScanSweepSilhouette
          {...look}
          {...ghostOf(wanted)}
          onReady={fading && !ready ? onReady : undefined}
        />
      </Animated.View>
    </>
  );
});

const ghostOf = ({ url, monogram, unowned }: GhostLayer): Ghost => ({ url, monogram, unowned });

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
