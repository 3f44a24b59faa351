import { useRouter } from 'expo-router';
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { ScanAnswer } from '@/contract/scan';
import type { SweepAutoplay } from '@/devSeams/useDevSweepDrive';
import { useTimeout } from '@/foundation/useTimeout';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { useScanLayers } from '@/scan/sweep/scanLayersStore';
import { useSweepCoachStore } from '@/scan/sweep/sweepCoachStore';
import { SWEEP_COMFORT_PASS_MS } from '@/scan/sweep/sweepTuning';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { devChargeScene, devChargeState, isDevChargeSceneCase } from '../cases/chargeCases';
import {
  type DevDrumCase,
  type DrumFixture,
  devDrumFixture,
  isDevDrumCase,
} from '../cases/drumCases';
import { useChargeOf } from './useChargeOf';

type Props = { caseId?: string; auto?: string; chargeCase?: string };

function drumCaseOf(caseId: string | undefined, chargeCase: string | null): DevDrumCase {
  const drumCase = devChargeScene(chargeCase)?.drumCase ?? caseId;
  return isDevDrumCase(drumCase) ? drumCase : 'four';
}

/** Combines the drum's case with the scan charge of another case. */
function sceneOf(drumCase: DevDrumCase, chargeCase: string | null): DrumFixture {
  const scene = devChargeScene(chargeCase);
  const fixture = devDrumFixture(drumCase);
  if (!scene) return fixture;
  const { point, result } = fixture;
  const { scanCharge, scannedToday, finish, gainedXp } = scene;
  return {
    ...fixture,
    point: { ...point, reading: point.reading && { ...point.reading, scannedToday } },
    result: {
      ...result,
      scanCharge,
      scanner: result.scanner && { ...result.scanner, gainedXp },
      card: result.card && { ...result.card, ...(finish && { finish }) },
    },
  };
}

/** Duration of an automatic pass. Null leaves the pad to the developer. */
function autoPassOf(auto: string | undefined): number | null {
  const ms = Number(auto);
  if (!auto || !Number.isFinite(ms) || ms === 0) return null;
  return ms === 1 ? SWEEP_COMFORT_PASS_MS : Math.max(200, ms);
}

/** How the sweep of a case moves automatically. */
function driveOf(drumCase: DevDrumCase, auto: string | undefined): SweepAutoplay {
  const coach = drumCase === 'coach';
  if (coach) useSweepCoachStore.setState({ count: 0 });
  const autoSkip = drumCase === 'auto';
  return {
    autoPassMs: autoSkip ? null : autoPassOf(auto),
    autoDelayMs: coach ? 3000 : 1000,
    autoSkip,
    coach,
  };
}

/** Plays a sweep. The response to its scan arrives after a fixed delay. */
export function DevDrumScene({ caseId, auto, chargeCase }: Props) {
  const router = useRouter();
  const charge = isDevChargeSceneCase(chargeCase) ? chargeCase : null;
  const drumCase = drumCaseOf(caseId, charge);
  const fixture = useMemo(() => sceneOf(drumCase, charge), [drumCase, charge]);
  const [drive] = useState(() => driveOf(drumCase, auto));
  const [passed, setPassed] = useState(false);
  const [answer, setAnswer] = useState<ScanAnswer | null>(null);
  useChargeOf(charge);

  const { answerFrom, answerAfterMs, result } = fixture;
  const isTimed = answerFrom === 'mount' || passed;
  useTimeout(() => setAnswer(result), isTimed ? answerAfterMs : null, result);

  // The scene also closes when another case replaces it. Then there must be no back navigation.
  const isGone = useRef(false);
  useLayoutEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  const close = () => {
    if (isGone.current) return;
    if (router.canGoBack()) router.back();
    else router.replace('/');
  };

  const isCharged = useIsCharged(charge);
  const isKnownLayer = useKnownLayer(fixture.knownLayerKey);
  if (!isCharged || !isKnownLayer) return null;
  return (
    <ScanSceneHost
      point={fixture.point}
      result={answer}
      scanFailed={false}
      scanFailure={null}
      onFirstPass={() => setPassed(true)}
      onDone={() => {}}
      onClose={close}
      onRevealed={() => {}}
      onChargeShown={() => {}}
      dev={drive}
    />
  );
}

/** Wait for the case's scan charge: the scene reads it only once, when it is mounted. */
function useIsCharged(chargeCase: string | null): boolean {
  const shown = useShownScanCharge();
  const wanted = devChargeState(chargeCase)?.charge;
  if (wanted?.status !== 'on') return true;
  return shown.status === 'on' && shown.lit === wanted.lit && shown.every === wanted.every;
}

/** The sweep is shorter over a layer that the player has swept before. */
function useKnownLayer(key: string | null): boolean {
  const isKnown = useScanLayers(({ keys }) => key === null || keys.includes(key));
  useEffect(() => useScanLayers.getState().remember(key), [key]);
  return isKnown;
}
