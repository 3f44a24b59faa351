import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import {
  ONBOARDING_HANDOFF_SETTLE_MS,
  onboardingHandoffStep,
} from '@/guidance/onboarding/onboardingHandoff';
import { useOnboardingHandoff } from '@/guidance/onboarding/onboardingHandoffStore';
import { steadyNow } from '@/platform/clock/clock';
import { useMainStep } from './mainStepStore';
import { followButton } from './mapKeyActions';

/** Makes the move that the player chose in the introduction, once the main button offers it. */
function makeFirstMove(): void {
  const { request, clear } = useOnboardingHandoff.getState();
  if (!request) return;
  const next = onboardingHandoffStep(request, useMainStep.getState().kind, steadyNow());
  if (next.step === 'wait') {
    if (next.answeredAt === request.answeredAt) return;
    useOnboardingHandoff.setState({ request: { ...request, answeredAt: next.answeredAt } });
    return;
  }
  if (next.step === 'fire') followButton();
  else clear();
}

/** Only for a player who sees the map: whoever has gone to another tab has chosen that. */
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
    // What else the map has to say waits for this move, and not for good.
    const timer = setInterval(makeFirstMove, ONBOARDING_HANDOFF_SETTLE_MS);
    return () => clearInterval(timer);
  }, [focused, isWaiting]);
}
