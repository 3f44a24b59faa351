import { useEffect, useState } from 'react';
import { useMapPoints } from './mapPointsStore';

/** Lets the answer to a first press come before what waits. */
const pauseMs = 50;

/**
 * True soon after the frame that shows what the server said of the points around, and so lets the main
 * key be pressed; at the latest after so long. What is not needed before can wait for it.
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
