import type { IconName } from '@/foundation/ui/iconNames';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { type OnboardingPlaceState, placeCopy } from './placeHere';

/** "first": before the first game. "replay": opened from the profile. */
export type OnboardingMode = 'first' | 'replay';
export type OnboardingStep = 1 | 2 | 3;
export type OnboardingDoneReason = 'signedIn' | 'scanHere' | 'toPoint' | 'map';

/**
 * Whether the game can use the player's location. "ask": not asked in this introduction yet. "off":
 * allowed, but location is switched off. "blocked": refused, and only the system settings can
 * change it.
 */
export type OnboardingGeoStatus = 'checking' | 'ask' | 'granted' | 'off' | 'denied' | 'blocked';

export type OnboardingAction =
  'start' | 'signIn' | 'geoRequest' | 'geoSettings' | 'scanHere' | 'toPoint' | 'toMap' | 'retry';

export type OnboardingHero =
  | { kind: 'fan' }
  | { kind: 'radar'; denied: boolean }
  | { kind: 'window'; state: OnboardingPlaceState; eraLabel: string | null; ago: string | null };

type Key = { label: string; icon: IconName | null; waiting: boolean; action: OnboardingAction };

/** Everything that one step shows. */
export type OnboardingStepModel = {
  /** If it changes, the new content appears with a transition; otherwise immediately. */
  contentKey: '1' | '2' | '3';
  title: string;
  body: string;
  hero: OnboardingHero;
  primary: Key;
  /** The text button below the main one. */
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
    // The map also works without location, so a player who refuses can continue.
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
