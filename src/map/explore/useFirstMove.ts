import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import {
  ONBOARDING_HANDOFF_SETTLE_MS,
  onboardingHandoffStep,
} from '@/guidance/onboarding/onboardingHandoff';
import { useOnboardingHandoff } from '@/guidance/onboarding/onboardingHandoffStore';
import { monotonicNow } from '@/platform/clock/clock';
import { useMainStep } from './mainStepStore';
import { followButton } from './mapKeyActions';

/**
 * Carries out the step that the player chose in the introduction, once the main button offers it.
 */
function makeFirstMove(): void {
  const { request, clear } = useOnboardingHandoff.getState();
  if (!request) return;
  const next = onboardingHandoffStep(request, useMainStep.getState().kind, monotonicNow());
  if (next.step === 'wait') {
    if (next.answeredAt === request.answeredAt) return;
    useOnboardingHandoff.setState({ request: { ...request, answeredAt: next.answeredAt } });
    return;
  }
  if (next.step === 'fire') followButton();
  else clear();
}

/**
 * Runs only while the map is focused. A player who has switched to another tab wants something
 * else.
 */
export function useFirstMove(): void {
  const focused = useIsFocused();
  useEffect(() => {
    if (!focused) return;
    makeFirstMove();
    const ends = [useOnboardingHandoff, useMainStep].map((store) => store.subscribe(makeFirstMove));
    return () => {
      for (const end of ends) end();
    };
  }, [focused]);

  const isWaiting = useOnboardingHandoff(({ request }) => request !== null);
  useEffect(() => {
    if (!focused || !isWaiting) return;
    // Other map prompts wait for this step. The timer gives it up after a while, even if no store
    // changes.
    const timer = setInterval(makeFirstMove, ONBOARDING_HANDOFF_SETTLE_MS);
    return () => clearInterval(timer);
  }, [focused, isWaiting]);
}
