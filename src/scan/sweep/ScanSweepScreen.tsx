import {
  type ComponentRef,
  type ReactNode,
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { resolveAssetUrl, silhouetteCredit, silhouetteImageUrl } from '@/cards/assetUrls';
import { labelCardKind } from '@/cards/cardLabels';
import { slabFill, slabIsLight } from '@/cards/eraColors';
import { ageSegments } from '@/cards/eras';
import { rockStyle, shiftInk } from '@/cards/rockCatalogue';
import { taxonDisplayName } from '@/cards/taxonNames';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { GlossaryHost } from '@/foundation/ui/GlossaryHost';
import { noTouchScroll } from '@/foundation/ui/noTouchScroll';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { useLocaleStore } from '@/i18n/localeStore';
import { writtenNumber } from '@/i18n/writtenNumber';
import type { Celebration } from '@/reveal/celebration';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import {
  scanHeaderHeight,
  scanRailWidth,
  sweepDrum,
  sweepNameSlotHeight,
  sweepStatusHeight,
} from '@/tokens/sweep';
import { CelebrationFront, CelebrationHalo } from './Celebration';
import { ScanFinishShine } from './ScanFinishShine';
import { ScanSweepDrum } from './ScanSweepDrum';
import { ScanSweepCorridor, ScanSweepCredit, ScanSweepFooter } from './ScanSweepFooter';
import { ScanSweepFrame } from './ScanSweepFrame';
import { ScanSweepGauge } from './ScanSweepGauge';
import { ScanSweepHeader } from './ScanSweepHeader';
import { ScanSweepName } from './ScanSweepName';
import { ScanSweepOffer } from './ScanSweepOffer';
import { type PadSlotLine, ScanSweepPad } from './ScanSweepPad';
import { ScanSweepProbe } from './ScanSweepProbe';
import { ScanSweepRail } from './ScanSweepRail';
import { SweepCoach } from './SweepCoach';
import { scanShineOf } from './scanShine';
import type { ScanFind, SceneOutcome } from './sceneAnswer';
import { sceneEnvKey } from './sceneGrammar';
import { sweepBuild, sweepDriftOf, sweepMonogram } from './sweepBuild';
import { isSweepCoachDue } from './sweepCoachStore';
import {
  drumCreditLine,
  sweepCreditSlot,
  sweepGaps,
  sweepLayout,
  sweepSceneScale,
} from './sweepLayout';
import { sweepLines, sweepSummary, type ToldGround } from './sweepTexts';
import { useCelebrationScore } from './useCelebrationScore';
import { useFinishShine } from './useFinishShine';
import type { SweepScene } from './useScanSweep';
import { useSweepAnnouncements } from './useSweepAnnouncements';
import { useSweepDrive } from './useSweepDrive';
import { useSweepShow } from './useSweepShow';
import { useSweepTouches } from './useSweepTouches';

type Props = {
  scene: SweepScene;
  title: string;
  /** The find, once it may be named. */
  find: ScanFind | null;
  /** The Latin name of what the answer holds, for letters in place of its picture. */
  taxonName: string | null;
  outcome: SceneOutcome | null;
  celebration: Celebration;
  bright: boolean;
  chargeGauge: ReactNode;
  /** Off where the charge has its own. */
  fixHaptic: boolean;
  /** The ground underfoot: nothing was known of it before the scan. */
  unrecorded: boolean;
  /** The player has a switch that always lets the instrument finish. */
  canAlwaysFinish: boolean;
};

/** The scan as it is played: a finger strokes the pad, and the picture of the ground builds up. */
export function ScanSweepScreen(props: Props) {
  const { scene, outcome } = props;
  const [asks, setAsks] = useState(false);
  const { t } = useTranslation();
  const resolved = outcome?.kind === 'find' || outcome?.kind === 'noTaxon';

  /** Whoever has begun is asked: the result will be there without the show. */
  const leave = useCallback(() => {
    const { act, sweep } = scene.run.now();
    if (act === 'done' || sweep.passesMade < 1) scene.leave();
    else setAsks(true);
  }, [scene.run, scene.leave]);
  const back = () => {
    if (asks) return;
    if (resolved || outcome?.kind === 'queued') scene.leave();
    else leave();
  };
  const close = () => {
    setAsks(false);
    scene.leave();
  };

  return (
    <ScreenModal visible onBack={back} title={props.title}>
      <Stage {...props} resolved={resolved} onExit={back} />
      <ConfirmDialog
        inline
        visible={asks && outcome === null}
        title={t('scan.sweep.leave.title')}
        message={t('scan.sweep.leave.body')}
        confirmLabel={t('scan.sweep.leave.confirm')}
        cancelLabel={t('scan.sweep.leave.cancel')}
        onConfirm={close}
        onCancel={() => setAsks(false)}
      />
      <GlossaryHost />
    </ScreenModal>
  );
}

/** Sizes of everything, in the pixels of a scene that may be drawn smaller as a whole. */
function useStage() {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const bottom = Math.max(insets.bottom, screenGutter);
  return useMemo(() => {
    const scale = sweepSceneScale(width, height - insets.top - bottom);
    const stage = { width: width / scale, height: height / scale };
    const [topEdge, bottomEdge] = [insets.top / scale, bottom / scale];
    const layout = sweepLayout(stage.width, stage.height - topEdge - bottomEdge - sweepGaps);
    const padTop = topEdge + layout.topPad;
    const frameTop = padTop + scanHeaderHeight + sweepStatusHeight + 2 * space.md;
    const nameSlotTop = frameTop + layout.frameHeight + sweepCreditSlot + space.md;
    const corridorTop = nameSlotTop + sweepNameSlotHeight;
    // Picture, names and pad stand on one axis, so that the probe runs straight down through all of them.
    const padLeft = screenGutter + layout.railWidth + space.sm;
    return {
      scale,
      stage,
      layout,
      frameTop,
      corridorTop,
      nameSlotTop,
      padLeft,
      edges: { paddingTop: padTop, paddingBottom: bottomEdge },
      pad: {
        left: padLeft,
        top: corridorTop + layout.corridorHeight,
        width: layout.width,
        height: layout.padHeight,
      },
      geometry: {
        centerX: padLeft + layout.width / 2,
        frameTop,
        frameWidth: layout.width,
        frameHeight: layout.frameHeight,
        pictureHeight: layout.pictureHeight,
        nameSlotTop,
      },
    };
  }, [width, height, insets.top, bottom]);
}

function Stage(props: Props & { resolved: boolean; onExit: () => void }) {
  const { scene, find, outcome, celebration, bright, resolved, unrecorded } = props;
  const { state, drum, ghost, run } = scene;
  const { sweep: view, ground, age } = state;
  const { t } = useTranslation();
  const lang = useLocaleStore((locale) => locale.lang);
  const reduceMotion = useReduceMotion();
  const {
    scale,
    stage,
    layout,
    frameTop,
    corridorTop,
    nameSlotTop,
    padLeft,
    edges,
    pad,
    geometry,
  } = useStage();

  const done = state.act === 'done';
  const short = view.mode === 'short';
  const queued = outcome?.kind === 'queued';
  const build = sweepBuild(view.frame, short, done);
  const segments = useMemo(() => (age ? ageSegments(age.bottomMa, age.topMa) : []), [age]);
  const rock = rockStyle(ground.rockKey);
  const shift = shiftInk(rock.shift);
  const eraInk = segments[0]?.token.ink ?? colors.noDataInk;
  const drift = useMemo(
    () => sweepDriftOf(ground.drift, layout.width),
    [ground.drift, layout.width],
  );

  const { sweepX, trail } = useSweepDrive(run, build.noise, done);
  const lockedOn = resolved && drum?.running !== true;
  const shine = useMemo(() => scanShineOf(find), [find]);
  const celebrates = resolved && celebration.moment !== 'none';
  const { score, skip } = useCelebrationScore(celebration, celebrates && lockedOn, reduceMotion);
  const { glow, nameHeld } = useFinishShine(shine, resolved && find !== null, reduceMotion);
  const { show, settled } = useSweepShow({
    view,
    sweepX,
    lockedOn,
    queued,
    hasDrum: drum !== null,
    fixHaptic: props.fixHaptic,
    landShows: build.motif > 0,
    drift,
    reduceMotion,
  });

  const [coachDue] = useState(isSweepCoachDue);
  const padBox = useRef<ComponentRef<typeof View>>(null);
  const touches = useSweepTouches({
    run,
    pad: padBox,
    padWidth: layout.width * scale,
    coached: coachDue,
  });
  const coached = coachDue && !touches.coachDismissed && !done;

  const nameShown = resolved && find !== null && !nameHeld;
  const names = find && taxonDisplayName(find.taxon, lang);
  const told: ToldGround = { ground, age, segments, unrecorded };
  const lines = sweepLines(t, told, build);
  const silhouette = ghost ? ghost.silhouette : state.silhouette;
  const silhouetteUrl = silhouetteImageUrl(silhouette, layout.pictureHeight);
  const summary = sweepSummary(t, told, outcome, silhouetteUrl !== null);
  const drumVisible = drum?.visible === true && !coached;
  const rockOnly = outcome?.kind === 'noTaxon' && celebration.moment === 'none';
  const lit = drum?.plates[drum.litIndex];

  useSweepAnnouncements({
    told,
    view,
    done,
    waiting: view.waiting && !done,
    outcome: outcomeSpoken(),
  });
  useSilhouettesAhead(drum?.plates, layout.pictureHeight);
  const finish = useTapToFinish(() => {
    skip();
    scene.leave();
  }, resolved);

  function outcomeSpoken(): string | null {
    if (!lockedOn || nameHeld) return null;
    if (!find || !names) return rockOnly ? t('scan.sweep.a11y.doneNoTaxon') : null;
    return t('scan.sweep.a11y.done', { name: names.primary, kind: labelCardKind(t, find.kind) });
  }

  function padLine(): PadSlotLine | null {
    if (view.waiting && !done) return { text: t('scan.sweep.waiting'), sign: false };
    if (coached || done) return null;
    if (scene.needsHint) return { text: t('scan.sweep.hint'), sign: view.hint };
    if (view.hint) return { text: t('scan.sweep.idle'), sign: true };
    return touches.touched ? null : { text: t('scan.sweep.hint'), sign: false };
  }

  function message(): string | null {
    if (queued) return t('scan.sweep.noConnection');
    return rockOnly ? t('scan.sweep.noTaxon') : null;
  }

  const credit = (author: string, license: string | null) =>
    t('card.imageAttribution', { author, license: license ?? t('card.noValue') });
  const distanceLabel = useCallback(
    (km: number) => t('map.target.distanceKm', { value: writtenNumber(km, lang, 0) }),
    [t, lang],
  );
  const percent = useCallback((value: number) => t('scan.sweep.gauge.value', { value }), [t]);

  return (
    <View style={[styles.stage, stage, edges, { transform: [{ scale }] }]}>
      <CelebrationHalo
        celebration={celebrates ? celebration : null}
        score={score}
        geometry={geometry}
        ink={eraInk}
      />
      <ScanFinishShine shine={shine} glow={glow} geometry={geometry} eraInk={eraInk} />
      <ScanSweepHeader
        title={props.title}
        exitLabel={t('scan.sweep.exit')}
        gauge={props.chargeGauge}
        onExit={props.onExit}
      />
      <ScanSweepGauge
        clarity={view.frame.clarity}
        waiting={view.waiting && !done}
        live={!done}
        label={t(view.waiting && !done ? 'scan.sweep.gauge.waiting' : 'scan.sweep.gauge.label')}
        value={percent}
        reduceMotion={reduceMotion}
        dim={show.dim}
      />
      <View style={styles.pictureRow}>
        <View style={{ width: layout.railWidth }}>
          <ScanSweepRail
            height={layout.pictureHeight}
            segments={segments}
            topMa={age?.topMa ?? 0}
            bottomMa={age?.bottomMa ?? 0}
            narrow={build.railNarrow}
            language={lang}
          />
        </View>
        <View>
          <ScanSweepFrame
            width={layout.width}
            pictureHeight={layout.pictureHeight}
            footerHeight={layout.footerHeight}
            build={build}
            segments={segments}
            env={sceneEnvKey(ground.environment)}
            rock={rock}
            shiftInk={shift}
            light={slabIsLight(slabFill(eraInk, shift))}
            seed={state.key}
            driftKm={ground.drift ? ground.drift.distanceM / 1000 : null}
            distanceLabel={distanceLabel}
            sweepX={sweepX}
            silhouetteUrl={silhouetteUrl}
            silhouetteReveal={show.silhouetteReveal}
            monogram={sweepMonogram(ghost ? ghost.taxonName : props.taxonName, build)}
            ghostKey={ghost && drum ? String(drum.litIndex) : null}
            ghostSwapMs={drum && !drum.fixed ? sweepDrum.hopMs : 0}
            ghostUnowned={ghost !== null && drum?.fixed === false && lit?.ownedCopies === 0}
            doubleFrame={short}
            stopped={done}
            bracketSeat={show.bracketSeat}
            dim={show.dim}
            recall={show.recall}
            drift={drift}
            driftEnter={show.driftEnter}
            reduceMotion={reduceMotion}
            footer={
              <ScanSweepFooter
                {...lines}
                rockWraps={layout.rockWraps}
                known={view.settled && !short ? t('scan.sweep.known') : null}
                bracket={view.settled && short ? t('scan.sweep.knownLayer') : null}
              />
            }
          />
          <ScanSweepCredit
            text={
              drumVisible
                ? drumCreditLine(drum.plates, credit)
                : build.silhouette > 0
                  ? silhouetteCredit(silhouette)
                  : null
            }
          />
        </View>
      </View>
      <View
        {...touches.handlers}
        accessible={!done}
        aria-label={t('scan.sweep.a11y.pad')}
        style={[styles.lower, noTouchScroll]}
      >
        <ScanSweepName
          name={nameShown ? (names?.primary ?? null) : null}
          latin={nameShown ? (names?.latin ?? null) : null}
          nameIsLatin={names?.latin === null}
          message={message()}
          kind={nameShown ? find.kind : null}
          kindLabel={find ? labelCardKind(t, find.kind) : ''}
          reduceMotion={reduceMotion}
        />
        <ScanSweepCorridor height={layout.corridorHeight} summary={summary} reveal={show.reveal} />
        <View ref={padBox} onLayout={touches.measure} style={{ width: layout.width }}>
          <ScanSweepPad
            width={layout.width}
            height={layout.padHeight}
            sweepX={sweepX}
            hint={view.hint && !done && !coached}
            slot={padLine()}
            handoff={show.reveal}
          />
        </View>
      </View>
      <ScanSweepDrum
        drum={drum}
        shown={drumVisible && !nameShown && !(settled && summary !== null)}
        left={padLeft}
        top={corridorTop}
        width={layout.width}
        height={layout.corridorHeight}
        reduceMotion={reduceMotion}
      />
      <View style={[styles.probe, { left: padLeft, top: frameTop }]}>
        <ScanSweepProbe
          width={layout.width}
          frameHeight={layout.frameHeight}
          pictureHeight={layout.pictureHeight}
          betweenHeight={pad.top - frameTop - layout.frameHeight}
          padHeight={layout.padHeight}
          sweepX={sweepX}
          trail={trail}
          live={!done}
          bright={bright}
        />
      </View>
      {coachDue && (
        <SweepCoach
          active={coached}
          pad={pad}
          reduceMotion={reduceMotion}
          text={t('scan.sweep.coach.text')}
        />
      )}
      {!done && (scene.offersFinish || view.canResweep) && (
        <View
          {...touches.handlers}
          style={[styles.offers, noTouchScroll, { top: nameSlotTop, left: padLeft }]}
        >
          {scene.offersFinish && (
            <ScanSweepOffer
              label={t('scan.sweep.finish')}
              note={props.canAlwaysFinish ? t('scan.sweep.finishNote') : null}
              onPress={scene.skip}
            />
          )}
          {view.canResweep && (
            <ScanSweepOffer
              label={t('scan.sweep.replay')}
              note={t('scan.sweep.replayNote')}
              onPress={scene.resweep}
            />
          )}
        </View>
      )}
      <CelebrationFront
        celebration={celebrates ? celebration : null}
        score={score}
        geometry={geometry}
        ink={eraInk}
        reduceMotion={reduceMotion}
      />
      {resolved && <View {...finish} aria-hidden style={StyleSheet.absoluteFill} />}
    </View>
  );
}

/** The row hops quickly: its pictures are fetched before the light gets there. */
function useSilhouettesAhead(
  plates: readonly { silhouette: Parameters<typeof silhouetteImageUrl>[0] }[] | undefined,
  side: number,
): void {
  useEffect(() => {
    for (const { silhouette } of plates ?? []) {
      const url = resolveAssetUrl(silhouetteImageUrl(silhouette, side));
      if (url) Image.prefetch(url).catch(() => {});
    }
  }, [plates, side]);
}

const styles = StyleSheet.create({
  stage: {
    gap: space.md,
    paddingHorizontal: screenGutter,
    backgroundColor: colors.bg,
    transformOrigin: 'top left',
  },
  pictureRow: { flexDirection: 'row', gap: space.sm },
  lower: { flex: 1, paddingLeft: scanRailWidth + space.sm },
  probe: { position: 'absolute', width: 0, pointerEvents: 'none' },
  offers: {
    position: 'absolute',
    right: screenGutter,
    alignItems: 'center',
    gap: space.xs,
  },
});
