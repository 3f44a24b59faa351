import { useRef } from 'react';

/** What there was last: it is still to be seen while it fades out. */
export function useLastGiven<Value>(value: Value | null): Value | null {
  const last = useRef(value);
  if (value !== null) last.current = value;
  return last.current;
}
