import type { PlaceHere } from '@/contract/guidance';
import type { onboardingModel } from '@/guidance/onboarding/onboardingModel';

type Input = Parameters<typeof onboardingModel>[1];

const placeOf = (
  epochId: string,
  [ageMa, ageFromMa, ageToMa]: [number, number, number],
  environment: string,
): PlaceHere => ({ epochId, ageMa, ageFromMa, ageToMa, environment });

const sea = placeOf('Late Cretaceous', [90, 100.5, 66], 'MARINE');
const land = placeOf('Middle Jurassic', [168, 174.7, 161.5], 'TERRESTRIAL');
const coast = placeOf('Pleistocene', [0.4, 0.77, 0.13], 'MARGINAL');
const anywhere = placeOf('Cisuralian', [285, 298.9, 273.01], 'ANY');

const state = (id: string, changes: Partial<Input> & Pick<Input, 'step'>) => ({
  id,
  input: {
    mode: 'first',
    geo: 'granted',
    place: { kind: 'loading', slow: false },
    canSignIn: false,
    ...changes,
  } satisfies Input as Input,
});
const ready = (place: PlaceHere, scanHere = true) => ({
  step: 3 as const,
  place: { kind: 'ready' as const, place, scanHere },
});

/** Every state of the introduction, in order. */
export const DEV_ONBOARDING_FIXTURES: readonly { id: string; input: Input }[] = [
  state('1', { step: 1, canSignIn: true }),
  state('2', { step: 2, geo: 'ask' }),
  state('2denied', { step: 2, geo: 'denied' }),
  state('2blocked', { step: 2, geo: 'blocked' }),
  state('2off', { step: 2, geo: 'off' }),
  state('3loading', { step: 3 }),
  state('3slow', { step: 3, place: { kind: 'loading', slow: true } }),
  state('3sea', ready(sea)),
  state('3land', ready(land)),
  state('3coast', ready(coast)),
  state('3any', ready(anywhere)),
  state('3none', { step: 3, place: { kind: 'unknown' } }),
  state('3offline', { step: 3, place: { kind: 'offline' } }),
  state('3emptyPool', ready(sea, false)),
  state('1replay', { mode: 'replay', step: 1 }),
  state('3replay', { mode: 'replay', ...ready(sea, false) }),
];
