import { albumEraKey } from '@/cards/albumNames';
import { dominantEraKey } from '@/cards/cardAge';
import { type EraKey, eras } from '@/cards/eras';
import type { EnvironmentCode } from '@/contract/card';
import type { PlaceHere } from '@/contract/guidance';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';

/** The ground under the player, as far as the introduction knows it. */
export type OnboardingPlaceState =
  /** `slow`: loading takes so long that the player needs an explanation. */
  | { kind: 'loading'; slow: boolean }
  | { kind: 'unknown' }
  | { kind: 'offline' }
  | { kind: 'ready'; place: PlaceHere; scanHere: boolean };

type PlaceAnswer = { placeHere?: PlaceHere | null; firstScanHere?: boolean };

export function placeStateOf({ placeHere, firstScanHere }: PlaceAnswer): OnboardingPlaceState {
  return placeHere
    ? { kind: 'ready', place: placeHere, scanHere: firstScanHere === true }
    : { kind: 'unknown' };
}

/** Never offers the first scan, which the player has already made. */
export const replayPlaceStateOf = ({ placeHere }: PlaceAnswer): OnboardingPlaceState =>
  placeStateOf({ placeHere });

export function placeEra({ epochId, ageFromMa, ageToMa }: PlaceHere): EraKey {
  if (epochId) return albumEraKey(epochId);
  return dominantEraKey({ olderMa: ageFromMa, youngerMa: ageToMa }) ?? 'UNKNOWN';
}

/** A whole number of millions of years, or of thousands below one million. */
export function placeAge(ageMa: number): { value: number; thousand: boolean } {
  return ageMa >= 1
    ? { value: Math.round(ageMa), thousand: false }
    : { value: Math.max(1, Math.round(ageMa * 1000)), thousand: true };
}

/** The environments that have their own text, each with its scene. */
const scenes = {
  MARINE: 'MARINE_SHALLOW',
  MARGINAL: 'COASTAL_DELTAIC',
  TERRESTRIAL: 'FLUVIAL',
} as const satisfies Record<string, EnvironmentCode>;

export const placeEnvKnown = (environment: string): environment is keyof typeof scenes =>
  Object.hasOwn(scenes, environment);

export const placeSceneEnv = (environment: string): EnvironmentCode | null =>
  placeEnvKnown(environment) ? scenes[environment] : null;

type PlaceCopy = { title: string; body: string; eraLabel: string | null; ago: string | null };

export function placeCopy(t: Translate, state: OnboardingPlaceState): PlaceCopy {
  if (state.kind === 'ready') return readyCopy(t, state.place);
  const title = t(`onboarding.place.${state.kind}Title`);
  const bodies = {
    loading: state.kind === 'loading' && state.slow ? t('onboarding.place.fixSlowBody') : '',
    unknown: t('onboarding.place.unknownBody'),
    offline: t('onboarding.place.offlineBody'),
  };
  return { title, body: bodies[state.kind], eraLabel: null, ago: null };
}

function readyCopy(t: Translate, place: PlaceHere): PlaceCopy {
  const { environment, ageMa } = place;
  const era = t(eras[placeEra(place)].i18nKey as TextKey);
  const { value: age, thousand } = placeAge(ageMa);
  return {
    title: t('onboarding.place.title', { era }),
    body: t(
      placeEnvKnown(environment)
        ? `onboarding.place.env.${environment}`
        : 'onboarding.place.bodyNoEnv',
    ),
    eraLabel: era,
    ago: t(thousand ? 'onboarding.place.agoThousand' : 'onboarding.place.ago', { age }),
  };
}
