import type { ScanAnswer } from '@/contract/scan';
import type { KeySuffix, TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import type { MapCtaState } from '@/points/mainButton';

type NextStep = {
  key: TextKey;
  distanceM: number | null;
  /** True if the button does the same as the map's main button. */
  followsCta: boolean;
};

export function celebrateNextOf(cta: MapCtaState, answer: ScanAnswer | null): NextStep {
  const step = (
    name: KeySuffix<'celebrate.next'>,
    followsCta: boolean,
    distanceM: number | null = null,
  ): NextStep => ({
    key: `celebrate.next.${name}`,
    distanceM,
    followsCta,
  });
  switch (cta.kind) {
    case 'unreadInRange':
    case 'revivedInRange':
      return step(answer?.status === 'sample' ? 'finishPart' : 'scanHere', true);
    case 'readHere':
    case 'toPoint':
      return step('toPoint', true, cta.distanceM);
    case 'findPoints':
      return step('findPoints', true);
    case 'noPointsFound':
      return step('noPoints', false);
    default:
      return step('offline', false);
  }
}

export function nextStepLabel(t: Translate, { key, distanceM }: NextStep, lang: string): string {
  return distanceM === null ? t(key) : t(key, { distance: distanceText(t, distanceM, lang) });
}
