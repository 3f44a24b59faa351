import { useRef } from 'react';
import { hasScanToShow, useScanRun } from './scanRunStore';

/** On hold, what was there before it. */
export function useHeld<Value>(value: Value, hold: boolean): Value {
  const shown = useRef(value);
  if (!hold) shown.current = value;
  return shown.current;
}

/** What a scan changes is shown once its report has closed; until then, what was there before it. */
export const useAfterScan = <Value>(value: Value): Value =>
  useHeld(value, useScanRun(hasScanToShow));
