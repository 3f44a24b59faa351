import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { OnboardingHandoffRequest } from './onboardingHandoff';

type Handoff = { request: OnboardingHandoffRequest | null; clear: () => void };

/** Carries the player's first choice over to the map, which starts from nothing. */
export const useOnboardingHandoff = createPlayerStore<Handoff>({
  request: null,
  clear: () => useOnboardingHandoff.setState({ request: null }),
});

export const requestOnboardingHandoff = (kind: OnboardingHandoffRequest['kind']): void =>
  useOnboardingHandoff.setState({ request: { kind, at: Date.now(), answeredAt: null } });
