import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { monotonicNow } from '@/platform/clock/clock';
import type { OnboardingHandoffRequest } from './onboardingHandoff';

type Handoff = { request: OnboardingHandoffRequest | null; clear: () => void };

/** Passes the action chosen in the introduction to the map, which is mounted later. */
export const useOnboardingHandoff = createPlayerStore<Handoff>({
  request: null,
  clear: () => useOnboardingHandoff.setState({ request: null }),
});

export const requestOnboardingHandoff = (kind: OnboardingHandoffRequest['kind']): void =>
  useOnboardingHandoff.setState({ request: { kind, at: monotonicNow(), answeredAt: null } });
