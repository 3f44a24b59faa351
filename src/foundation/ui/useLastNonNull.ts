import { useRef } from 'react';

/** Returns the last value that was not null, to render it while it fades out. */
export function useLastNonNull<Value>(value: Value | null): Value | null {
  const last = useRef(value);
  if (value !== null) last.current = value;
  return last.current;
}
