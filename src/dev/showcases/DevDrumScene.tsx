import { useRouter } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { useScanCharge } from '@/api/stores/scanChargeStore';
import type { ScanAnswer } from '@/contract/scan';
import { ScanSceneHost } from '@/scan/sweep/ScanSceneHost';
import { useScanLayers } from '@/scan/sweep/scanLayersStore';
import { SWEEP_COMFORT_PASS_MS } from '@/scan/sweep/sweepTuning';
import { devChargeScene, devChargeState, isDevChargeSceneCase } from '../cases/chargeCases';
import { type DrumFixture, devDrumFixture, isDevDrumCase } from '../cases/drumCases';
import { useDevChargeCase } from '../useDevChargeCase';

type Props = { caseId?: string; auto?: string; chargeCase?: string };

/** The drum's case, with what a case of the gauge adds to its scan. */
function sceneOf(caseId: string | undefined, chargeCase: string | null): DrumFixture {
  const scene = devChargeScene(chargeCase);
  const drumCase = scene?.drumCase ?? caseId;
  const fixture = devDrumFixture(isDevDrumCase(drumCase) ? drumCase : 'four');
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

/** How long a pass takes that makes itself; null for passes by hand. */
export function autoPassOf(auto: string | undefined): number | null {
  const ms = Number(auto);
  if (!auto || !Number.isFinite(ms) || ms === 0) return null;
  return ms === 1 ? SWEEP_COMFORT_PASS_MS : Math.max(200, ms);
}

/** The sweep over a point that only this scene knows; its answer comes by the clock. */
export function DevDrumScene({ caseId, chargeCase }: Props) {
  const router = useRouter();
  const charge = isDevChargeSceneCase(chargeCase) ? chargeCase : null;
  const fixture = useMemo(() => sceneOf(caseId, charge), [caseId, charge]);
  const [passed, setPassed] = useState(false);
  const [answer, setAnswer] = useState<ScanAnswer | null>(null);
  useDevChargeCase(charge);

  const { answerFrom, answerAfterMs, result } = fixture;
  const isTimed = answerFrom === 'mount' || passed;
  useEffect(() => {
    if (!isTimed) return;
    const timer = setTimeout(() => setAnswer(result), answerAfterMs);
    return () => clearTimeout(timer);
  }, [isTimed, answerAfterMs, result]);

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
      onClose={() => (router.canGoBack() ? router.back() : router.replace('/'))}
      onRevealed={() => {}}
      onChargeShown={() => {}}
    />
  );
}

/** The scene keeps the gauge that it finds. */
function useIsCharged(chargeCase: string | null): boolean {
  const shown = useScanCharge();
  const wanted = devChargeState(chargeCase)?.charge;
  if (wanted?.status !== 'on') return true;
  return shown.status === 'on' && shown.lit === wanted.lit && shown.every === wanted.every;
}

/** Over a layer that the player knows, the sweep is short. */
function useKnownLayer(key: string | null): boolean {
  const isKnown = useScanLayers(({ keys }) => key === null || keys.includes(key));
  useEffect(() => useScanLayers.getState().remember(key), [key]);
  return isKnown;
}
