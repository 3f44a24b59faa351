import { useCallback, useRef, useState } from 'react';

/** Counts the loaded styles; 0 until the first has loaded. */
export function useStyleLoads() {
  const loads = useRef(0);
  const [styleLoad, setStyleLoad] = useState(0);
  const onStyleLoading = useCallback(() => setStyleLoad(0), []);
  const onStyleLoaded = useCallback(() => {
    loads.current += 1;
    setStyleLoad(loads.current);
  }, []);
  return { styleLoad, onStyleLoading, onStyleLoaded };
}
