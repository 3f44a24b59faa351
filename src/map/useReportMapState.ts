import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useBadgeUps } from '@/badges/badgeUpStore';
import { setMapState } from '@/coach/mapPromptQueueStore';
import { useHasOpenOverlay } from '@/foundation/openOverlaysStore';
import { useScreenReader } from '@/foundation/screenReader';
import { useOnboardingHandoff } from '@/guidance/onboarding/onboardingHandoffStore';
import { duration } from '@/tokens/layout';
import { hasScanToShow, useScanRun } from './explore/scanRunStore';
import { useHudHint } from './hud/hudHintStore';

/** Reports to the queue of map prompts whether the map is focused and free. */
export function useReportMapState(): void {
  const inView = useIsFocused();
  const scanning = useScanRun(hasScanToShow);
  const laidOver = useHasOpenOverlay();
  // With a screen reader, the last badge plate and the weather's explanation stay open until they
  // are dismissed. They must not block the queue.
  const waitsForAnswer = useScreenReader();
  const hasPlate = useBadgeUps(({ current }) => current !== null) && !waitsForAnswer;
  const explaining = useHudHint(
    ({ open }) => open !== null && !(open === 'weather' && waitsForAnswer),
  );
  const makesFirstMove = useOnboardingHandoff(({ request }) => request !== null);
  const isFree = !(scanning || laidOver || hasPlate || explaining || makesFirstMove);

  useEffect(() => (inView ? () => setMapState('away') : undefined), [inView]);
  useEffect(() => {
    if (!inView) return;
    setMapState('busy');
    if (!isFree) return;
    // Let the player see the map first.
    const timer = setTimeout(() => setMapState('free'), duration.slow);
    return () => clearTimeout(timer);
  }, [inView, isFree]);
}
