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
import { Animated, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { labelCardKind } from '@/cards/cardLabels';
import { agesInk } from '@/cards/eraColors';
import { ageSegments } from '@/cards/eras';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import { taxonDisplayName } from '@/cards/taxonNames';
import { type SweepAutoplay, useDevSweepDrive } from '@/devSeams/useDevSweepDrive';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { draggableStyle } from '@/foundation/ui/draggableStyle';
import { TouchFloor } from '@/foundation/ui/TouchFloor';
import { useLang } from '@/i18n/localeStore';
import { NoBackGesture } from '@/platform/backGesture/NoBackGesture';
import type { Celebration } from '@/reveal/celebration';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { scanRailWidth, sweepNameSlotHeight } from '@/tokens/sweep';
import { CelebrationFront, CelebrationHalo } from './Celebration';
import { ScanFinishShine } from './ScanFinishShine';
import { ScanSweepDrum } from './ScanSweepDrum';
import { ScanSweepCorridor } from './ScanSweepFooter';
import { ScanSweepGauge } from './ScanSweepGauge';
import { ScanSweepHeader } from './ScanSweepHeader';
import { ScanSweepName } from './ScanSweepName';
import { ScanSweepPad } from './ScanSweepPad';
import { ScanSweepProbe } from './ScanSweepProbe';
import { SweepCoach } from './SweepCoach';
import { SweepOffers } from './SweepOffers';
import { SweepPicture, shownSilhouette } from './SweepPicture';
import { scanShineOf } from './scanShine';
import type { ScanFind, SceneOutcome } from './sceneAnswer';
import { sweepBuild, sweepDriftOf } from './sweepBuild';
import { isSweepCoachDue } from './sweepCoachStore';
import { sweepCreditSlot } from './sweepLayout';
import { awaitsAnswer } from './sweepPrompts';
import { type GroundDescription, padLine, sweepSummary } from './sweepTexts';
import { useCelebrationScore } from './useCelebrationScore';
import { useFinishShine } from './useFinishShine';
import type { SweepScene } from './useScanSweep';
import { useSweepAnnouncements } from './useSweepAnnouncements';
import { useSweepDrive } from './useSweepDrive';
import { useSweepShow } from './useSweepShow';
import { useSweepStage } from './useSweepStage';
import { useSweepTouches } from './useSweepTouches';

export type SweepStageProps = {
  scene: SweepScene;
  title: string;
  /** The find, or null until it may be named. */
  find: ScanFind | null;
  /** The Latin name of the find, for the monogram that replaces a missing image. */
  taxonName: string | null;
  outcome: SceneOutcome | null;
  /** There is no find, so the picture shows only rock. */
  barren: boolean;
  /** The result is known: a find, or none. */
  resolved: boolean;
  celebration: Celebration | null;
  bright: boolean;
  chargeGauge: ReactNode;
  /** False if the scan charge plays its own haptic effect. */
  fixHaptic: boolean;
  /** A scan of the ground underfoot, which had no data before. */
  unrecorded: boolean;
  /** The player's profile has a setting to always complete the sweep automatically. */
  canAlwaysFinish: boolean;
  dev?: SweepAutoplay;
  onExit: () => void;
};

export function SweepStage(props: SweepStageProps) {
  const { scene, find, outcome, celebration, resolved, unrecorded } = props;
  const { state, drum } = scene;
  const { sweep: view, ground, age } = state;
  const { t } = useTranslation();
  const lang = useLang();
  const reduceMotion = useReduceMotion();
  const stage = useSweepStage();
  const { layout, pad, geometry } = stage;

  const done = state.act === 'done';
  const short = view.mode === 'short';
  const waiting = awaitsAnswer(state);
  const build = useMemo(() => sweepBuild(view.frame, short, done), [view.frame, short, done]);
  const told = useMemo<GroundDescription>(() => {
    const segments = age ? ageSegments(age.bottomMa, age.topMa) : [];
    return { ground, age, segments, unrecorded };
  }, [ground, age, unrecorded]);
  const ink = agesInk(told.segments);
  const drift = useMemo(
    () => sweepDriftOf(ground.drift, layout.width),
    [ground.drift, layout.width],
  );

  const { sweepX, trail } = useSweepDrive(scene.sweep, build.noise, done);
  const lockedOn = resolved && drum?.running !== true;
  const shine = useMemo(() => scanShineOf(find), [find]);
  const { score, skip } = useCelebrationScore(celebration, lockedOn, reduceMotion);
  const { glow, nameHeld } = useFinishShine(shine, resolved && find !== null, reduceMotion);
  const { show, settled } = useSweepShow({
    view,
    sweepX,
    lockedOn,
    queued: outcome?.kind === 'queued',
    hasDrum: drum !== null,
    fixHaptic: props.fixHaptic,
    landShows: build.motif > 0,
    drift,
    reduceMotion,
  });

  const [coachDue] = useState(isSweepCoachDue);
  const padBox = useRef<ComponentRef<typeof View>>(null);
  const touches = useSweepTouches({
    scene,
    pad: padBox,
    padLeft: pad.left * stage.scale,
    padWidth: layout.width * stage.scale,
    coached: coachDue,
  });
  useDevSweepDrive(props.dev ?? null, scene, {
    done,
    skipOffered: scene.offersFinish,
    dismissCoach: touches.dismissCoach,
  });
  // After a skip there is nothing left to sweep, so do not show the demonstration.
  const coached = coachDue && !touches.coachDismissed && !state.skipped && !done;

  const nameShown = resolved && find !== null && !nameHeld;
  const names = find && taxonDisplayName(find.taxon, lang);
  const hasSilhouette = silhouetteImageUrl(shownSilhouette(scene), layout.pictureHeight) !== null;
  const summary = sweepSummary(t, told, outcome, hasSilhouette);
  const drumVisible = drum?.visible === true && !coached;
  const [drumStrip] = useState(() => new Animated.Value(0));
  const rockOnly = outcome?.kind === 'noTaxon' && props.barren;

  useSweepAnnouncements({ told, view, done, waiting, outcome: outcomeSpoken() });
  const { pictureHeight } = layout;
  const plates = drum?.plates;
  useEffect(() => {
    // The ring hops quickly from one candidate to the next.
    const urls = plates?.map(({ silhouette }) => silhouetteImageUrl(silhouette, pictureHeight));
    fetchPicturesAhead((urls ?? []).map(resolveAssetUrl));
  }, [plates, pictureHeight]);
  const finish = useTapToFinish(() => {
    skip();
    scene.leave();
  }, resolved);

  function outcomeSpoken(): string | null {
    if (!lockedOn || nameHeld) return null;
    if (!find || !names) return rockOnly ? t('scan.sweep.a11y.doneNoTaxon') : null;
    return t('scan.sweep.a11y.done', { name: names.primary, kind: labelCardKind(t, find.kind) });
  }

  function message(): string | null {
    if (outcome?.kind === 'queued') return t('scan.sweep.noConnection');
    return rockOnly ? t('scan.sweep.noTaxon') : null;
  }

  const percent = useCallback((value: number) => t('scan.sweep.gauge.value', { value }), [t]);
  const celebrated = { celebration: lockedOn ? celebration : null, geometry, ink };
  return (
    <View style={[styles.stage, stage.size, stage.edges, { transform: [{ scale: stage.scale }] }]}>
      <CelebrationHalo {...celebrated} />
      <ScanFinishShine shine={shine} glow={glow} geometry={geometry} eraInk={ink} />
      <ScanSweepHeader
        title={props.title}
        exitLabel={t('scan.sweep.exit')}
        gauge={props.chargeGauge}
        onExit={props.onExit}
      />
      <ScanSweepGauge
        clarity={view.frame.clarity}
        waiting={waiting}
        live={!done}
        label={t(waiting ? 'scan.sweep.gauge.waiting' : 'scan.sweep.gauge.label')}
        value={percent}
        reduceMotion={reduceMotion}
        dim={show.dim}
      />
      <SweepPicture
        scene={scene}
        told={told}
        build={build}
        layout={layout}
        show={show}
        sweepX={sweepX}
        drift={drift}
        taxonName={props.taxonName}
        drumVisible={drumVisible}
        reduceMotion={reduceMotion}
      />
      <View
        {...touches.handlers}
        accessible={!done}
        aria-label={t('scan.sweep.a11y.pad')}
        style={[styles.lower, draggableStyle]}
      >
        <TouchFloor />
        <ScanSweepName
          name={nameShown ? (names?.primary ?? null) : null}
          latin={nameShown ? (names?.latin ?? null) : null}
          nameIsLatin={names?.latin === null}
          message={message()}
          kind={nameShown ? find.kind : null}
          kindLabel={find ? labelCardKind(t, find.kind) : ''}
        />
        <ScanSweepCorridor
          height={layout.corridorHeight}
          summary={summary}
          reveal={show.reveal}
          drum={drumStrip}
        />
        <View ref={padBox} onLayout={touches.measure} style={{ width: layout.width }}>
          <NoBackGesture
            style={{
              position: 'absolute',
              left: -pad.left,
              width: stage.size.width,
              height: pad.height,
            }}
          />
          <ScanSweepPad
            width={layout.width}
            height={layout.padHeight}
            sweepX={sweepX}
            hint={view.hint && !done && !waiting && !coached}
            slot={padLine(t, scene, { coached, touched: touches.touched })}
            handoff={show.reveal}
          />
        </View>
      </View>
      <ScanSweepDrum
        drum={drum}
        shown={drumVisible && !nameShown && !(settled && summary !== null)}
        strip={drumStrip}
        left={pad.left}
        top={stage.corridorTop}
        width={layout.width}
        height={layout.corridorHeight}
        reduceMotion={reduceMotion}
      />
      <View style={[styles.probe, { left: pad.left, top: stage.probeTop }]}>
        <ScanSweepProbe
          width={layout.width}
          frameHeight={layout.frameHeight}
          pictureHeight={layout.pictureHeight}
          gapHeight={space.md + sweepCreditSlot}
          nameSlotHeight={sweepNameSlotHeight}
          corridorHeight={layout.corridorHeight}
          padHeight={layout.padHeight}
          sweepX={sweepX}
          trail={trail}
          live={!done}
          bright={props.bright}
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
      <SweepOffers
        scene={scene}
        top={stage.nameSlotTop}
        left={pad.left}
        canAlwaysFinish={props.canAlwaysFinish}
        touches={touches.handlers}
      />
      <CelebrationFront {...celebrated} score={score} />
      {resolved && <View {...finish} aria-hidden style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: {
    gap: space.md,
    paddingHorizontal: screenGutter,
    backgroundColor: colors.bg,
    transformOrigin: 'top left',
  },
  lower: { flex: 1, paddingLeft: scanRailWidth + space.sm },
  probe: { position: 'absolute', width: 0, pointerEvents: 'none' },
});
