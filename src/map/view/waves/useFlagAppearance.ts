import { useLayoutEffect, useRef, useState } from 'react';
import { useTimeout } from '@/foundation/useTimeout';
import { monotonicNow } from '@/platform/clock/clock';
import { duration } from '@/tokens/layout';
import type { FlagAppear } from '../../explore/mapRequestsStore';
import type { MapSign } from '../mapSigns';
import { type FlagRun, flagAppearMs, flagSign } from './firstFlag';

type Input = {
  flag: FlagAppear | null;
  unmerged: readonly MapSign[];
  /** A scan is being shown. The flag appears afterwards. */
  hold: boolean;
  reduceMotion: boolean;
};

/** The sign needs some time to draw its own flag. Until then, the animated flag stays. */
const handOverMs = duration.base;

/**
 * The first finder's flag that is being animated, and the point whose sign must omit its flag
 * meanwhile.
 */
export function useFlagAppearance(input: Input) {
  const { flag, hold } = input;
  const latest = useRef(input);
  latest.current = input;
  const [run, setRun] = useState<FlagRun | null>(null);
  const [finished, setFinished] = useState<number | null>(null);
  const waiting = flag !== null && flag.token !== finished ? flag : null;
  const token = hold ? null : (waiting?.token ?? null);

  useLayoutEffect(() => {
    const { flag, unmerged, reduceMotion } = latest.current;
    if (token === null || !flag) return;
    const sign = flagSign(unmerged, flag.pointId);
    if (!sign) return setFinished(token);
    const { id, lng, lat } = sign.point;
    setRun({ id, lng, lat, token, startedAt: monotonicNow(), reduceMotion });
    const timer = setTimeout(() => setFinished(token), flagAppearMs(reduceMotion));
    return () => clearTimeout(timer);
  }, [token]);

  useTimeout(() => setRun(null), run ? flagAppearMs(run.reduceMotion) + handOverMs : null, run);

  return { run, appearingFlagId: waiting?.pointId ?? null };
}
