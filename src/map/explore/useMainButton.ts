import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { ctaWallRetry } from '@/asks/guestWall';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { useLocaleStore } from '@/i18n/localeStore';
import {
  type MapCtaInputs,
  mapCtaActive,
  mapCtaCopy,
  mapCtaIcon,
  mapCtaState,
} from '@/points/mainButton';
import { localizeScanFailure } from '@/scan/scanFailure';
import { ctaRefusalApplies } from './ctaRefusal';
import type { MapExplorationState } from './useMapExploration';
import type { ScanRoad } from './useScanRoad';

/** What the map's main button says and offers now. */
export function useMainButton(
  explore: MapExplorationState,
  refusal: ScanRoad['refusal'],
  goalPointIds: ReadonlySet<string> | null,
) {
  const { t } = useTranslation();
  const lang = useLocaleStore((state) => state.lang);
  const walled = useGuestWallKnown();
  const inputs: MapCtaInputs = {
    permission: explore.geoPermission,
    coords: explore.coords,
    fixTrusted: explore.fixTrusted,
    mapLoaded: explore.mapLoaded,
    mapNetworkDown: explore.mapNetworkDown,
    firstScanHere: explore.firstScanHere,
    points: explore.mapPointsForMapMarkers,
    relaxedRangeM: explore.activeRelaxedRangeM,
    terrainSearchedAt: explore.terrainSearchedAt,
    goalPointIds,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the state is made of these alone
  const state = useMemo(() => mapCtaState(inputs), Object.values(inputs));

  const copy = mapCtaCopy(state);
  const refused = ctaRefusalApplies(refusal, state);
  const { lastFailure } = explore.scan;
  const refusalText = () => {
    if (!refused) return null;
    const { code, until } = refused.refusal;
    if (code === 'OUT_OF_RANGE') return t('map.cta.tooFarHint');
    if (code === 'TRAVEL_IMPLAUSIBLE' && until === null) return t('map.cta.locating.hint');
    return lastFailure && localizeScanFailure(lastFailure, t, lang);
  };
  const refusalHint = refusalText();
  const wallRetry = walled ? ctaWallRetry(state) : null;
  const searching = state.kind === 'findPoints' && explore.terrainScan.isPending;

  return {
    state,
    wallRetry,
    blocked: refused?.blocked === true,
    refused: refusalHint !== null,
    label: t(copy.labelKey),
    hint: refusalHint ?? (copy.hintKey && t(copy.hintKey)),
    accessibilityHint: refusalHint ?? t(copy.a11yHintKey),
    icon: wallRetry ? ('lock-closed' as const) : (mapCtaIcon(state) ?? undefined),
    active: mapCtaActive(state) && refused?.blocked !== true,
    pulsing: state.kind === 'locating' || state.kind === 'loadingPoints' || searching,
  };
}

export type MainButton = ReturnType<typeof useMainButton>;
