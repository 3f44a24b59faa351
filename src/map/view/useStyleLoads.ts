import { useCallback, useRef, useState } from 'react';

/** Counts the styles that have loaded; 0 while none is. */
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
