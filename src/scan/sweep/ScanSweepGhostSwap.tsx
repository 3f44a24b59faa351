import { memo, useCallback, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { fadeTo } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';
import { ScanSweepSilhouette, type SilhouetteLook } from './ScanSweepSilhouette';

type Ghost = { url: string | null; monogram: string; unowned: boolean };
type GhostLayer = Ghost & { key: string };
/** The one on its way out, and how far the next has taken its place. */
type Outgoing = { layer: GhostLayer; mix: Animated.Value };

type Props = SilhouetteLook & {
  /** The candidate that the light stands on; null when the row does not run. */
  swapKey: string | null;
  swapMs: number;
  url: string | null;
  monogram: string;
  unowned?: boolean;
};

type Swap = {
  shown: GhostLayer;
  outgoing: Outgoing | null;
  readyKey: string | null;
  expired: Outgoing | null;
};

const base = 'base';

function swapTo(swap: Swap, layer: GhostLayer, candidate: boolean): Swap {
  const { shown, outgoing, readyKey, expired } = swap;
  const fades = candidate && shown.key !== base && outgoing?.layer.key !== layer.key;
  if (!fades) return { shown: layer, outgoing: null, readyKey: null, expired: null };
  // One that never became ready is passed over: the last one that was whole fades into the newest.
  const pending = outgoing !== null && readyKey !== shown.key && expired !== outgoing;
  const leaving = pending ? outgoing : { layer: shown, mix: new Animated.Value(0) };
  return { shown: layer, outgoing: leaving, readyKey: null, expired };
}

/** The row's candidates follow each other in the rock, each staying until the next can be seen. */
export const ScanSweepGhostSwap = memo(function ScanSweepGhostSwap(props: Props) {
  const { swapKey, swapMs, url, monogram, unowned = false, ...look } = props;
  const key = swapKey === null ? base : `g:${swapKey}`;
  const wanted: GhostLayer = { key, url, monogram, unowned };
  const [swap, setSwap] = useState<Swap>({
    shown: wanted,
    outgoing: null,
    readyKey: null,
    expired: null,
  });
  const { shown, outgoing, readyKey } = swap;
  if (shown.key !== key) setSwap(swapTo(swap, wanted, swapKey !== null));
  else if (shown.url !== url || shown.monogram !== monogram || shown.unowned !== unowned) {
    setSwap({ ...swap, shown: wanted });
  }

  const expired = outgoing !== null && swap.expired === outgoing;
  const ready = readyKey === key || expired;
  const onReady = useCallback(() => setSwap((now) => ({ ...now, readyKey: key })), [key]);

  useEffect(() => {
    if (!outgoing || ready) return;
    const expire = () => setSwap((now) => ({ ...now, expired: outgoing }));
    const timer = setTimeout(expire, duration.slow);
    return () => clearTimeout(timer);
  }, [outgoing, ready]);

  useEffect(() => {
    if (!outgoing || !ready) return;
    const run = fadeTo(outgoing.mix, 1, Math.max(0, swapMs));
    run.start(({ finished }) => {
      if (!finished) return;
      setSwap((now) => (now.outgoing === outgoing ? { ...now, outgoing: null } : now));
    });
    return () => run.stop();
  }, [outgoing, ready, swapMs]);

  const fading = outgoing !== null && outgoing.layer.key !== key;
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
      <Animated.View key={key} style={[styles.layer, { opacity: fading ? outgoing.mix : 1 }]}>
        <ScanSweepSilhouette
          {...look}
          {...ghostOf(wanted)}
          onReady={fading && !ready ? onReady : undefined}
          expired={expired}
        />
      </Animated.View>
    </>
  );
});

const ghostOf = ({ url, monogram, unowned }: GhostLayer): Ghost => ({ url, monogram, unowned });

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
