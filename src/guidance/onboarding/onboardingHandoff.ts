import type { MapCtaState } from '@/points/mainButton';

/**
 * The action that the player chose at the end of the introduction. The map runs it as soon as
 * possible.
 */
export type OnboardingHandoffRequest = {
  kind: 'scanHere' | 'toPoint';
  /** When the player chose it. All times are monotonic, in milliseconds. */
  at: number;
  /** When the map had loaded and first offered an action. */
  answeredAt: number | null;
};

type OnboardingHandoffStepResult =
  { step: 'drop' } | { step: 'fire' } | { step: 'wait'; answeredAt: number | null };

const ONBOARDING_HANDOFF_WAIT_MS = 60_000;
export const ONBOARDING_HANDOFF_SETTLE_MS = 20_000;

type Offer = MapCtaState['kind'];
const notReady = new Set<Offer>(['approximate', 'locating', 'loadingPoints', 'offline']);
const matching: Record<OnboardingHandoffRequest['kind'], readonly Offer[]> = {
  scanHere: ['firstScanHere'],
  toPoint: ['toPoint', 'readHere'],
};

/** Drops the request after a timeout: the player is doing something else by then. */
export function onboardingHandoffStep(
  request: OnboardingHandoffRequest,
  offer: Offer,
  now: number,
): OnboardingHandoffStepResult {
  const { kind, at, answeredAt } = request;
  const isLate =
    answeredAt === null
      ? now - at > ONBOARDING_HANDOFF_WAIT_MS
      : now - answeredAt > ONBOARDING_HANDOFF_SETTLE_MS;
  if (isLate) return { step: 'drop' };
  if (matching[kind].includes(offer)) return { step: 'fire' };
  return { step: 'wait', answeredAt: answeredAt ?? (notReady.has(offer) ? null : now) };
}
