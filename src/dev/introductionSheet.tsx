import { useTranslation } from 'react-i18next';
import type { PlaceHere } from '@/contract/guidance';
import { OnboardingFrame } from '@/guidance/onboarding/OnboardingFrame';
import { onboardingInvite } from '@/guidance/onboarding/onboardingInvite';
import { type OnboardingStepModel, onboardingModel } from '@/guidance/onboarding/onboardingModel';
import type { OnboardingPlaceState } from '@/guidance/onboarding/placeHere';
import { useSample } from './samples';

type Inputs = Parameters<typeof onboardingModel>[1];

const start: Inputs = {
  step: 1,
  mode: 'first',
  canSignIn: true,
  geo: 'granted',
  place: { kind: 'loading', slow: false },
};
const geo = (status: Inputs['geo']): Inputs => ({ ...start, step: 2, geo: status });
const place = (state: OnboardingPlaceState): Inputs => ({ ...start, step: 3, place: state });
const ready = (here: Partial<PlaceHere>, scanHere = true): Inputs =>
  place({
    kind: 'ready',
    scanHere,
    place: {
      epochId: 'Early Jurassic',
      ageMa: 190,
      ageFromMa: 201,
      ageToMa: 174,
      environment: 'MARINE',
      ...here,
    },
  });

const samples = {
  promise: start,
  gift: start,
  code: start,
  location: geo('ask'),
  denied: geo('denied'),
  blocked: geo('blocked'),
  off: geo('off'),
  loading: place({ kind: 'loading', slow: false }),
  slow: place({ kind: 'loading', slow: true }),
  sea: ready({}),
  shore: ready({ epochId: 'Late Cretaceous', ageMa: 90, environment: 'MARGINAL' }, false),
  land: ready({ epochId: 'Pleistocene', ageMa: 0.4, environment: 'TERRESTRIAL' }),
  rock: ready({ epochId: 'Paleoproterozoic', ageMa: 1850, environment: 'ANY' }),
  noAge: ready({ epochId: 'Unheard of', environment: 'ANY' }),
  unknown: place({ kind: 'unknown' }),
  offline: place({ kind: 'offline' }),
} satisfies Record<string, Inputs>;
type Name = keyof typeof samples;
const names = Object.keys(samples) as Name[];

/** Each step of the introduction, in each of its states: `?sample=sea`. */
export function IntroductionSheet() {
  const { t } = useTranslation();
  const [shown, show] = useSample<Name>(names);
  const model: OnboardingStepModel = onboardingModel(t, samples[shown] ?? start);
  const next = names[(names.indexOf(shown) + 1) % names.length] as Name;
  const goOn = () => show(next);
  const friends = onboardingInvite(t, {
    mode: 'first',
    gift: shown === 'gift' ? { from: 'Amber Heron' } : null,
    invitedBy: null,
    codesOpen: shown === 'code',
  });
  const invite = model.contentKey === '1' ? { ...friends, onCodeLink: goOn } : undefined;
  return <OnboardingFrame model={model} invite={invite} onAction={goOn} />;
}
