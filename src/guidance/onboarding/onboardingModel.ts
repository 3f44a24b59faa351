import type { IconName } from '@/foundation/ui/iconNames';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { type OnboardingPlaceState, placeCopy } from './placeHere';

/** "first": before the first game. "replay": looked at again, from the profile. */
export type OnboardingMode = 'first' | 'replay';
export type OnboardingStep = 1 | 2 | 3;
export type OnboardingDoneReason = 'signedIn' | 'scanHere' | 'toPoint' | 'map';

/**
 * Whether the phone tells the game where it is. "ask": not answered in this introduction. "off": allowed, but
 * the phone's location is switched off. "blocked": refused, and only the phone's settings can change that.
 */
export type OnboardingGeoStatus = 'checking' | 'ask' | 'granted' | 'off' | 'denied' | 'blocked';

export type OnboardingAction =
  'start' | 'signIn' | 'geoRequest' | 'geoSettings' | 'scanHere' | 'toPoint' | 'toMap' | 'retry';

export type OnboardingHero =
  | { kind: 'fan' }
  | { kind: 'radar'; denied: boolean }
  | { kind: 'window'; state: OnboardingPlaceState; eraLabel: string | null; ago: string | null };

type Key = { label: string; icon: IconName | null; waiting: boolean; action: OnboardingAction };

/** All that one step shows. */
export type OnboardingStepModel = {
  /** While it stays the same, changes show at once; another one crosses over. */
  contentKey: '1' | '2' | '3';
  title: string;
  body: string;
  hero: OnboardingHero;
  primary: Key;
  /** The quiet way beside it. */
  link: { label: string; action: OnboardingAction } | null;
};

type Inputs = {
  step: OnboardingStep;
  mode: OnboardingMode;
  canSignIn: boolean;
  geo: OnboardingGeoStatus;
  place: OnboardingPlaceState;
};

export function onboardingModel(t: Translate, inputs: Inputs): OnboardingStepModel {
  switch (inputs.step) {
    case 1:
      return promiseStep(t, inputs);
    case 2:
      return locationStep(t, inputs.geo);
    case 3:
      return placeStep(t, inputs);
  }
}

function promiseStep(t: Translate, { mode, canSignIn }: Inputs): OnboardingStepModel {
  const label = t(mode === 'first' ? 'onboarding.cta' : 'onboarding.next');
  return {
    contentKey: '1',
    title: t('onboarding.promise.title'),
    body: t('onboarding.promise.body'),
    hero: { kind: 'fan' },
    primary: { label, icon: 'play', waiting: false, action: 'start' },
    link:
      mode === 'first' && canSignIn
        ? { label: t('onboarding.signInLink'), action: 'signIn' }
        : null,
  };
}

const refusals: Partial<Record<OnboardingGeoStatus, { title: TextKey; body: TextKey }>> = {
  denied: { title: 'onboarding.geo.deniedTitle', body: 'onboarding.geo.deniedBody' },
  blocked: { title: 'onboarding.geo.deniedTitle', body: 'onboarding.geo.settingsBody' },
  off: { title: 'onboarding.geo.offTitle', body: 'onboarding.geo.offBody' },
};

function locationStep(t: Translate, geo: OnboardingGeoStatus): OnboardingStepModel {
  const refusal = refusals[geo];
  const inSettings = geo === 'blocked' || geo === 'off';
  return {
    contentKey: '2',
    title: t(refusal?.title ?? 'onboarding.geo.title'),
    body: t(refusal?.body ?? 'onboarding.geo.body'),
    hero: { kind: 'radar', denied: refusal !== undefined },
    primary: {
      label: t(inSettings ? 'onboarding.geo.openSettings' : 'onboarding.geo.allow'),
      icon: 'location',
      waiting: false,
      action: inSettings ? 'geoSettings' : 'geoRequest',
    },
    // The map can do without: nobody is held here for a refusal.
    link: refusal ? toMapLink(t) : null,
  };
}

const toMapLink = (t: Translate): OnboardingStepModel['link'] => ({
  label: t('onboarding.place.toMap'),
  action: 'toMap',
});

function placeStep(t: Translate, inputs: Inputs): OnboardingStepModel {
  const { title, body, eraLabel, ago } = placeCopy(t, inputs.place);
  const primary = placeKey(t, inputs);
  return {
    contentKey: '3',
    title,
    body,
    hero: { kind: 'window', state: inputs.place, eraLabel, ago },
    primary,
    link: primary.action === 'toMap' ? null : toMapLink(t),
  };
}

function placeKey(t: Translate, { mode, place }: Inputs): Key {
  const key = (text: TextKey, icon: IconName | null, action: OnboardingAction): Key => ({
    label: t(text),
    icon,
    waiting: false,
    action,
  });
  if (place.kind === 'offline') return key('onboarding.place.retry', 'refresh', 'retry');
  if (mode === 'replay') return key('onboarding.place.toMap', 'map', 'toMap');
  if (place.kind === 'unknown') return key('onboarding.place.toMapMain', 'map', 'toMap');
  if (place.kind === 'loading') {
    return { ...key('onboarding.place.waiting', null, 'scanHere'), waiting: true };
  }
  return place.scanHere
    ? key('onboarding.place.scanHere', 'scan', 'scanHere')
    : key('onboarding.place.toPoint', 'play', 'toPoint');
}
