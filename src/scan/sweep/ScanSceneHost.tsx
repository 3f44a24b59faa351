import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMe } from '@/api/meQuery';
import { expectFifth } from '@/api/stores/scanChargeStore';
import type { MapPoint } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import type { SweepAutoplay } from '@/devSeams/useDevSweepDrive';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { setScenePlaying } from '@/foundation/sceneStore';
import { useScreenReader } from '@/foundation/screenReader';
import { setToastsHeld } from '@/foundation/toastStore';
import { useTimeout } from '@/foundation/useTimeout';
import { HERE_POINT_ID } from '@/points/mainButton';
import { celebrationOf } from '@/reveal/celebration';
import { ScanChargeGauge } from '@/scanner/ScanChargeGauge';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { reveal } from '@/tokens/reveal';
import type { ScanFailure } from '../scanFailure';
import { ScanSweepScreen } from './ScanSweepScreen';
import { scanShineOf, shineNameDelayMs } from './scanShine';
import { isBarren, readScanAnswer, scanFindOf, sceneOutcome, sceneReveal } from './sceneAnswer';
import { sceneTargetOf } from './sceneTarget';
import type { SweepTake } from './sweepState';
import { FIFTH_REVEAL_EXTRA_MS } from './sweepTuning';
import { useScanSweep } from './useScanSweep';

type Props = {
  point: MapPoint;
  result: ScanAnswer | null;
  scanFailed: boolean;
  scanFailure: ScanFailure | null;
  onFirstPass: () => void;
  onDone: (take: SweepTake) => void;
  /** Closes the scene. Called once. */
  onClose: () => void;
  /** These two report what the scene has animated, so that the scan's report does not repeat it. */
  onRevealed: (answer: ScanAnswer | null) => void;
  onChargeShown: (answer: ScanAnswer) => void;
  /** Only in development builds. */
  dev?: SweepAutoplay;
};

/** The scene of one scan, from the first touch until its find has been shown. */
export function ScanSceneHost(props: Props) {
  const { point, result, scanFailed, scanFailure, onFirstPass, onDone } = props;
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const isAdmin = Boolean(useMe()?.admin);

  const target = useMemo(() => sceneTargetOf(point), [point]);
  const find = useMemo(() => scanFindOf(result), [result]);
  const celebration = useMemo(() => celebrationOf(result), [result]);
  const read = useMemo(
    () => readScanAnswer(result, find, scanFailure ?? scanFailed),
    [result, find, scanFailure, scanFailed],
  );
  const answer = read.kind === 'taxon' || read.kind === 'none' ? read : null;

  const charge = useChargeAtOpen(point);
  const landedCharge = result?.scanCharge ?? null;
  const fifthNow = landedCharge?.fifth === true;
  const bright = charge.expectFifth || fifthNow;
  const scene = useScanSweep({
    target,
    answer,
    answerLost: read.kind === 'lost',
    drum: (read.kind === 'taxon' && result?.drum) || null,
    screenReader: useScreenReader(),
    bright,
    onFirstPass,
    onDone,
  });

  const drumRunning = scene.drum?.running === true;
  const shown = drumRunning ? null : sceneReveal(scene.state, find);
  const outcome = sceneOutcome(scene.state, find);
  const landed =
    !drumRunning && (outcome?.kind === 'find' || outcome?.kind === 'noTaxon') && landedCharge;
  const holdMs =
    shineNameDelayMs(scanShineOf(shown), reduceMotion, reveal.reduceMotionFadeMs) +
    reveal.revealAtMs[celebration.tier === 'quiet' ? 'small' : celebration.tier] +
    (fifthNow ? FIFTH_REVEAL_EXTRA_MS : 0);

  const closeNow = useClosing({
    ended: scene.state.act === 'done' && !drumRunning,
    refused: read.kind === 'refused',
    holdMs: outcome && outcome.kind !== 'left' ? holdMs : 0,
    onHold: () => {
      if (shown) props.onRevealed(result);
    },
    onClose: props.onClose,
  });
  const hasLanded = Boolean(landed);
  const showCharge = useEffectEvent(() => result && props.onChargeShown(result));
  useEffect(() => {
    if (hasLanded) showCharge();
  }, [hasLanded]);

  // Hold back toasts about the scan: they would cover the pad. The map shows them later.
  useEffect(() => {
    setToastsHeld(true, 'scan');
    setScenePlaying(true);
    return () => {
      setToastsHeld(false, 'scan');
      setScenePlaying(false);
    };
  }, []);

  const leave = () => {
    if (scene.sweep.getState().act === 'done') closeNow();
    else scene.leave();
  };

  return (
    <ScanSweepScreen
      scene={{ ...scene, leave }}
      status="ready"
      onRetry={leave}
      title={point.location?.name.trim() || t('map.siteLabel')}
      find={shown}
      taxonName={find?.taxonName ?? null}
      outcome={outcome}
      barren={isBarren(result)}
      celebration={celebration}
      bright={bright}
      fixHaptic={!(landed && fifthNow)}
      unrecorded={point.id === HERE_POINT_ID}
      canAlwaysFinish={isAdmin}
      dev={props.dev}
      chargeGauge={
        charge.every > 0 && (
          <ScanChargeGauge
            every={charge.every}
            tone="plain"
            breathe={false}
            lit={landed ? (fifthNow ? 0 : landed.lit) : charge.lit}
            expectFifth={!landed && charge.expectFifth}
            transition={landed ? (fifthNow ? 'fifth' : 'ignite') : 'snap'}
          />
        )
      }
    />
  );
}

/**
 * The scan charge when the scene opened. The change by this scan is animated later in the scene.
 */
function useChargeAtOpen(point: MapPoint) {
  const now = useShownScanCharge();
  const [atOpen] = useState(() => {
    if (now.status !== 'on') return { lit: 0, every: 0, expectFifth: false };
    const { lit, every } = now;
    return { lit, every, expectFifth: expectFifth(lit, every, point) };
  });
  return atOpen;
}

type Closing = {
  ended: boolean;
  refused: boolean;
  /** How long the ended scene stays open to show its result. */
  holdMs: number;
  onHold: () => void;
  onClose: () => void;
};

/** Closes the scene once: after its end, after an error response, or when the player leaves. */
function useClosing({ ended, refused, holdMs, onHold, onClose }: Closing): () => void {
  const closed = useRef(false);
  const closeNow = () => {
    if (closed.current) return;
    closed.current = true;
    onClose();
  };
  const holds = ended && holdMs > 0;
  useTimeout(closeNow, holds ? holdMs : ended || refused ? 0 : null);
  const hold = useEffectEvent(onHold);
  useEffect(() => {
    if (holds) hold();
  }, [holds]);
  // Android may destroy the whole screen. The scan continues, and its report opens on the next
  // screen.
  const unmount = useEffectEvent(closeNow);
  useEffect(() => () => unmount(), []);
  return closeNow;
}
