import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { steadyNow } from '@/platform/clock/clock';
import type { OnboardingHandoffRequest } from './onboardingHandoff';

type Handoff = { request: OnboardingHandoffRequest | null; clear: () => void };

/** Carries the player's first choice over to the map, which starts from nothing. */
export const useOnboardingHandoff = createPlayerStore<Handoff>({
  request: null,
  clear: () => useOnboardingHandoff.setState({ request: null }),
});

export const requestOnboardingHandoff = (kind: OnboardingHandoffRequest['kind']): void =>
  useOnboardingHandoff.setState({ request: { kind, at: steadyNow(), answeredAt: null } });
