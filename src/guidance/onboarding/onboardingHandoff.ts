import type { MapCtaState } from '@/points/mainButton';

/** The first move, chosen in the introduction, that the map makes as soon as it can. */
export type OnboardingHandoffRequest = {
  kind: 'scanHere' | 'toPoint';
  /** When it was chosen; in milliseconds, as all times here. */
  at: number;
  /** When the map first knew what it offers. */
  answeredAt: number | null;
};

export type OnboardingHandoffStepResult =
  { step: 'drop' } | { step: 'fire' } | { step: 'wait'; answeredAt: number | null };

export const ONBOARDING_HANDOFF_WAIT_MS = 60_000;
export const ONBOARDING_HANDOFF_SETTLE_MS = 20_000;

type Offer = MapCtaState['kind'];
const notReady = new Set<Offer>(['approximate', 'locating', 'loadingPoints', 'offline']);
const matching: Record<OnboardingHandoffRequest['kind'], readonly Offer[]> = {
  scanHere: ['firstScanHere'],
  toPoint: ['toPoint', 'readHere'],
};

/** Whoever has waited too long has gone on to something else, and is not to be surprised. */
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
