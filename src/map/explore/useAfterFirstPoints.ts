import { useEffect, useState } from 'react';
import { useMapPoints } from './mapPointsStore';

/** Lets the app handle a tap on the main button before the delayed parts mount. */
const pauseMs = 50;

/**
 * True shortly after the first points response is rendered, or after `patienceMs` at the latest.
 * Delays parts that would otherwise keep the main button from reacting.
 */
export function useAfterFirstPoints(patienceMs: number): boolean {
  const answered = useMapPoints(({ mapLoaded, networkDown }) => mapLoaded || networkDown);
  const [isAfter, setAfter] = useState(false);
  useEffect(() => {
    if (isAfter) return;
    const after = () => setAfter(true);
    const timers = [setTimeout(after, patienceMs)];
    const frame = answered && requestAnimationFrame(() => timers.push(setTimeout(after, pauseMs)));
    return () => {
      if (frame) cancelAnimationFrame(frame);
      timers.forEach(clearTimeout);
    };
  }, [answered, isAfter, patienceMs]);
  return isAfter;
}
