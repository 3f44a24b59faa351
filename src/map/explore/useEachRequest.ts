import { useEffect, useEffectEvent, useRef } from 'react';

/** Carries out each request once: those with the same token are the same one. */
export function useEachRequest<Request extends { token: string | number }>(
  request: Request | null | undefined,
  carryOut: (request: Request) => void,
): void {
  const handled = useRef<Request['token'] | null>(null);
  const token = request?.token;
  const carryOutNow = useEffectEvent(() => request && carryOut(request));
  useEffect(() => {
    if (token === undefined || handled.current === token) return;
    handled.current = token;
    carryOutNow();
  }, [token]);
}
