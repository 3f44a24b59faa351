import { useRef } from 'react';
import { hasScanToShow, useScanRun } from './scanRunStore';

/** Returns the last value from before `hold` became true. */
export function useFrozen<Value>(value: Value, hold: boolean): Value {
  const shown = useRef(value);
  if (!hold) shown.current = value;
  return shown.current;
}

/** Returns the old value until the report of the current scan has closed. */
export const useFrozenDuringScan = <Value>(value: Value): Value =>
  useFrozen(value, useScanRun(hasScanToShow));
