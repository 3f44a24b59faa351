import { useEffect, useRef } from 'react';
import type * as release from '@/devSeams/useDevSweepDrive';

/** Position on the pad, 0 to 1, after this many passes back and forth. */
function placeAt(passes: number): number {
  const there = passes % 2;
  return there < 1 ? there : 2 - there;
}

export const useDevSweepDrive: typeof release.useDevSweepDrive = (drive, sweep, seen) => {
  const latest = useRef({ sweep, seen });
  latest.current = { sweep, seen };
  const { done, skipOffered } = seen;
  const { autoPassMs, autoDelayMs = 0, autoSkip, coach } = drive ?? {};

  // Dismiss the instructions: they would only cover the sweep.
  const isPlain = coach === false;
  useEffect(() => {
    if (isPlain) latest.current.seen.dismissCoach();
  }, [isPlain]);

  useEffect(() => {
    if (!autoPassMs || done) return;
    const from = Date.now() + autoDelayMs;
    let frame = 0;
    const move = () => {
      const ms = Date.now() - from;
      if (ms >= 0) {
        latest.current.seen.dismissCoach();
        latest.current.sweep.moveFinger(placeAt(ms / autoPassMs));
      }
      frame = requestAnimationFrame(move);
    };
    move();
    return () => {
      cancelAnimationFrame(frame);
      latest.current.sweep.liftFinger();
    };
  }, [autoPassMs, autoDelayMs, done]);

  useEffect(() => {
    if (autoSkip && skipOffered && !done) latest.current.sweep.skip();
  }, [autoSkip, skipOffered, done]);
};
