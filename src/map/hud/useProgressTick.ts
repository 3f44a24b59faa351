import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { soundUiTick } from '@/foundation/sounds';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { useAfterScan } from '../explore/useAfterScan';

/** Plays one sound when the map shows a completed goal, a higher scan charge, or both. */
export function useProgressTick(): void {
  const focused = useIsFocused();
  const charge = useShownScanCharge();
  const lit = useAfterScan(charge.status === 'on' ? charge.lit : null);
  const done = useAfterScan(useStarterKitStore(({ kit }) => kit?.done ?? null));
  const last = useRef({ lit, done });
  useEffect(() => {
    const before = last.current;
    last.current = { lit, done };
    const hasGrown = (now: number | null, then: number | null) =>
      now !== null && then !== null && now > then;
    if (focused && (hasGrown(lit, before.lit) || hasGrown(done, before.done))) soundUiTick();
  }, [lit, done, focused]);
}
