import { useRef } from 'react';
import { isScanning, useScanRun } from './scanRunStore';

/** What a scan changes is shown once its report has closed; until then, what was there before it. */
export function useAfterScan<Value>(value: Value): Value {
  const scanning = useScanRun(isScanning);
  const shown = useRef(value);
  if (!scanning) shown.current = value;
  return shown.current;
}
