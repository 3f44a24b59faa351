import { useTranslation } from 'react-i18next';
import { ctaWallRetry } from '@/asks/guestWall';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { useLang } from '@/i18n/localeStore';
import { monotonicNow } from '@/platform/clock/clock';
import { mapCtaActive, mapCtaCopy, mapCtaIcon } from '@/points/mainButton';
import { localizeScanFailure } from '@/scan/scanFailure';
import { useScanRequest } from '@/scan/scanRequestStore';
import { ctaRefusalApplies } from './ctaRefusal';
import { useSteadyMainStep } from './mainStepStore';
import { useMapPoints } from './mapPointsStore';
import { useScanRun } from './scanRunStore';

/**
 * The label, hint and state of the map's main button. `secondsLeft`: seconds until a failed scan
 * can be repeated.
 */
export function useMainButton(secondsLeft: number | null = null) {
  const { t } = useTranslation();
  const lang = useLang();
  const walled = useGuestWallKnown();
  const step = useSteadyMainStep();
  const refused = ctaRefusalApplies(
    useScanRun((run) => run.refusal),
    step,
    monotonicNow(),
  );
  const lastFailure = useScanRequest((request) => request.lastFailure);
  const searching = useMapPoints((held) => held.terrainSearch !== null);

  const copy = mapCtaCopy(step);
  const refusalText = () => {
    if (!refused) return null;
    const { code, until } = refused.refusal;
    if (code === 'OUT_OF_RANGE') return t('map.cta.tooFarHint');
    if (code === 'TRAVEL_IMPLAUSIBLE' && until === null) return t('map.cta.locating.hint');
    if (!lastFailure) return null;
    const retryAfterSec = secondsLeft ?? lastFailure.retryAfterSec;
    return localizeScanFailure({ ...lastFailure, retryAfterSec }, t, lang);
  };
  const refusalHint = refusalText();
  const locked = walled && ctaWallRetry(step) !== null;
  const isUnderWay: Partial<Record<typeof step.kind, boolean>> = {
    locating: true,
    loadingPoints: true,
    findPoints: searching,
  };

  return {
    refused: refusalHint !== null,
    label: t(copy.labelKey),
    counting: refusalHint !== null && refused?.blocked === true,
    hint: refusalHint ?? (copy.hintKey && t(copy.hintKey)),
    accessibilityHint: refusalHint ?? t(copy.a11yHintKey),
    icon: locked ? ('lock-closed' as const) : (mapCtaIcon(step) ?? undefined),
    active: mapCtaActive(step) && refused?.blocked !== true,
    /** Something is in progress, and a press would have no effect. */
    pulsing: isUnderWay[step.kind] === true,
  };
}
