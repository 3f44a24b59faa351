import { memo, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { mixInk, slabFill } from '@/cards/eraColors';
import type { AgeSegment } from '@/cards/eras';
import type { RockStyle } from '@/cards/rockCatalogue';
import type { EnvironmentCode } from '@/contract/card';
import { sceneTint } from '@/foundation/sceneTint';
import { HatchGrid } from '@/foundation/ui/HatchGrid';
import { Text } from '@/foundation/ui/Text';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import {
  captureBracketArm,
  scanFocusSplitMax,
  sweepDoubleFrameGap,
  sweepDriftEnterAlpha,
  sweepDriftMinRatio,
  sweepGrainDarkAlpha,
  sweepGrainLightMix,
  sweepHatchDarkAlpha,
  sweepHatchLightMix,
  sweepShiftAlpha,
} from '@/tokens/sweep';
import { DriftField } from './DriftField';
import { motifNodes } from './Motifs';
import { ScanSweepGhostSwap } from './ScanSweepGhostSwap';
import { ScanSweepGrain } from './ScanSweepGrain';
import { ScanSweepNoise } from './ScanSweepNoise';
import {
  scene,
  sceneMotifs,
  sweepGrammarFor,
  sweepReadoutLightRatio,
  sweepTopRatio,
  sweepZones,
} from './sceneGrammar';
import type { SweepBuild, SweepDriftArrow } from './sweepBuild';

type Props = {
  width: number;
  pictureHeight: number;
  footerHeight: number;
  build: SweepBuild;
  /** The layer's eras, the oldest first. */
  segments: readonly AgeSegment[];
  env: EnvironmentCode;
  rock: RockStyle;
  shiftInk: string | null;
  /** The slab is so light that marks on it are dark. */
  light: boolean;
  seed: string;
  driftKm: number | null;
  distanceLabel: (km: number) => string;
  sweepX: Animated.Value;
  silhouetteUrl: string | null;
  silhouetteReveal: Animated.Value;
  monogram: string;
  ghostKey: string | null;
  ghostSwapMs: number;
  ghostUnowned: boolean;
  /** The layer was known before. */
  doubleFrame: boolean;
  stopped: boolean;
  bracketSeat: Animated.Value;
  dim: Animated.Value;
  recall: Animated.Value;
  drift: SweepDriftArrow | null;
  driftEnter: Animated.Value;
  reduceMotion: boolean;
  footer: ReactNode;
};

/** The picture of the ground, which builds up layer by layer, over a strip that names what is seen. */
export const ScanSweepFrame = memo(function ScanSweepFrame(props: Props) {
  const { width, pictureHeight, footerHeight, build, dim, recall, doubleFrame } = props;
  const shade = { opacity: Animated.multiply(dim, recall) };
  return (
    <View style={{ width, height: pictureHeight + footerHeight }}>
      {doubleFrame && <View style={styles.outerRim} />}
      <View style={styles.frame}>
        <Animated.View style={[styles.picture, { height: pictureHeight }, shade]}>
          <Sky {...props} />
          <Slab {...props} />
          <ScanSweepNoise
            seed={props.seed}
            level={build.noise}
            settled={props.stopped}
            reduceMotion={props.reduceMotion}
            width={width}
            height={pictureHeight}
          />
        </Animated.View>
        <Animated.View style={[styles.footer, { height: footerHeight }, shade]}>
          {props.footer}
        </Animated.View>
      </View>
      <View style={styles.rim} />
      {corners.map((corner) => (
        <Bracket key={corner} corner={corner} opacity={build.brackets} seat={props.bracketSeat} />
      ))}
    </View>
  );
});

const eraInkOf = (segments: readonly AgeSegment[]) => segments[0]?.token.ink ?? colors.noDataInk;

function slabTopOf({ env, pictureHeight }: Pick<Props, 'env' | 'pictureHeight'>): number {
  return pictureHeight * sweepTopRatio(sweepGrammarFor(env));
}

/** What was above the ground, sliding in from where the land lay at that time. */
function Sky(props: Props) {
  const { width, pictureHeight, build, env, drift, driftEnter, driftKm, distanceLabel } = props;
  const ink = eraInkOf(props.segments);
  const zone = sweepGrammarFor(env);
  const slabTop = slabTopOf(props);
  const skyHeight = zone === 'READOUT' ? pictureHeight * sweepReadoutLightRatio : slabTop;
  const layerHeight = sweepZones[zone].motif === 'full' ? pictureHeight : skyHeight;
  const bands = zone === 'COLUMN' ? scene.column.bands : scene.sky.bands;
  const readout = { width, km: driftKm, distanceLabel, side: drift?.side ?? (1 as const) };
  const entering = drift && {
    opacity: driftEnter.interpolate({
      inputRange: [0, 0.999, 1],
      outputRange: [
        build.motif * sweepDriftEnterAlpha,
        build.motif * sweepDriftEnterAlpha,
        build.motif,
      ],
      extrapolate: 'clamp',
    }),
    transform: [
      {
        translateX: driftEnter.interpolate({
          inputRange: [0, 1],
          outputRange: [drift.side * drift.length, 0],
        }),
      },
    ],
  };
  return (
    <>
      <Animated.View
        style={[styles.corner, { width, height: layerHeight, opacity: build.motif }, entering]}
      >
        {bands.map(({ y0, y1, alpha }, index) => (
          <View
            key={y0}
            style={[
              styles.across,
              {
                top: y0 * skyHeight,
                height: (y1 - y0) * skyHeight,
                backgroundColor: sceneTint(ink, alpha),
                opacity: Math.min(1, Math.max(0, 3 * build.sky - index)),
              },
            ]}
          />
        ))}
        {env === 'UNKNOWN' ? (
          <DriftField
            {...readout}
            top={skyHeight}
            height={slabTop - skyHeight}
            length={drift?.length ?? width * sweepDriftMinRatio}
          />
        ) : (
          <Split offset={splitOffset(build)}>
            {motifNodes(sceneMotifs[env], width, skyHeight, ink)}
          </Split>
        )}
      </Animated.View>
      <View
        style={[
          styles.across,
          {
            top: slabTop - stroke.base / 2,
            height: stroke.base,
            backgroundColor: sceneTint(ink, scene.sky.horizonAlpha),
            opacity: build.horizon,
          },
        ]}
      />
      {props.reduceMotion && env !== 'UNKNOWN' && (
        <View style={[styles.corner, { opacity: build.motif }]}>
          <DriftField
            {...readout}
            top={slabTop - space.xl}
            height={space.xl}
            length={drift?.length ?? 0}
          />
        </View>
      )}
    </>
  );
}

function Slab(props: Props) {
  const { width, pictureHeight, build, segments, rock, light, sweepX, reduceMotion } = props;
  const ink = eraInkOf(segments);
  const top = slabTopOf(props);
  const height = pictureHeight - top;
  const total = segments.reduce((sum, { spanMa }) => sum + spanMa, 0) || 1;
  const [silhouetteInk, imprintInk] = light
    ? [colors.sectionDark, colors.text]
    : [colors.text, colors.sectionDark];
  return (
    <View style={[styles.corner, { top, width, height }]}>
      <View style={[styles.row, { opacity: build.slab }]}>
        {segments.map(({ key, token, spanMa }, index) => (
          <View
            key={key}
            style={{
              width: (spanMa / total) * width - (index > 0 ? stroke.hair : 0),
              marginLeft: index > 0 ? stroke.hair : 0,
              backgroundColor: slabFill(ink),
            }}
          >
            <View
              style={[
                StyleSheet.absoluteFill,
                { backgroundColor: slabFill(token.ink), opacity: build.stretchColors },
              ]}
            />
          </View>
        ))}
      </View>
      {props.shiftInk && (
        <View
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: sceneTint(props.shiftInk, sweepShiftAlpha), opacity: build.shift },
          ]}
        />
      )}
      <HatchGrid
        size={width}
        width={width}
        height={height}
        color={
          light
            ? sceneTint(colors.shiftDarker, sweepHatchDarkAlpha)
            : sceneTint(colors.text, sweepHatchLightMix)
        }
      />
      <Split offset={splitOffset(build)}>
        <ScanSweepGrain
          kind={rock.geometry}
          built={build.grain}
          density={rock.density}
          sweepX={sweepX}
          width={width}
          height={height}
          ink={grainInk(ink, light, 1)}
          inkAlt={grainInk(ink, light, secondGrain)}
          weight={scene.strokeWeight}
          reduceMotion={reduceMotion}
        />
      </Split>
      <View style={styles.middle}>
        <ScanSweepGhostSwap
          swapKey={props.ghostKey}
          swapMs={props.ghostSwapMs}
          url={props.silhouetteUrl}
          monogram={props.monogram}
          unowned={props.ghostUnowned}
          opacity={build.silhouette}
          split={build.split}
          slabHeight={height}
          ink={silhouetteInk}
          imprintInk={imprintInk}
          reveal={props.silhouetteReveal}
        />
      </View>
      {segments.length > 1 && (
        <View style={[styles.codes, { opacity: build.stretchColors }]}>
          <EraCodes segments={segments} total={total} width={width} light={light} />
        </View>
      )}
    </View>
  );
}

const secondGrain = 0.6;

const grainInk = (ink: string, light: boolean, share: number): string =>
  light
    ? sceneTint(colors.shiftDarker, sweepGrainDarkAlpha * share)
    : mixInk(ink, colors.text, sweepGrainLightMix * share);

const codeMinWidth = 32;

type CodesProps = { total: number; width: number } & Pick<Props, 'segments' | 'light'>;

/** Each era's code under its colour; those without room stand together at the end. */
function EraCodes({ segments, total, width, light }: CodesProps) {
  const color = light ? colors.sectionDark : colors.text;
  const cells = segments.map(({ key, token, spanMa }) => {
    const room = (spanMa / total) * width;
    return { key, code: token.code, room, fits: room >= codeMinWidth };
  });
  const tail = cells.filter(({ fits }) => !fits).map(({ code }) => code);
  return (
    <>
      {cells.map(({ key, code, room, fits }, index) => (
        <Text
          key={key}
          fixed
          style={[styles.code, { color, width: room, marginLeft: index > 0 ? stroke.hair : 0 }]}
        >
          {fits ? code : ''}
        </Text>
      ))}
      {tail.length > 0 && (
        <Text fixed style={[styles.code, styles.tail, { color }]}>
          {tail.join(' · ')}
        </Text>
      )}
    </>
  );
}

const splitOffset = (build: SweepBuild) => (build.split * scanFocusSplitMax) / 2;

/** Out of focus: the same thing twice, a little apart. */
function Split({ offset, children }: { offset: number; children: ReactNode }) {
  if (offset <= 0) return children;
  return [-offset, offset].map((translateX) => (
    <View
      key={translateX > 0 ? 'right' : 'left'}
      style={[styles.layer, { transform: [{ translateX }] }]}
    >
      {children}
    </View>
  ));
}

type Corner = 'tl' | 'tr' | 'bl' | 'br';
const corners: Corner[] = ['tl', 'tr', 'bl', 'br'];

/** Stands a little outside until the find locks on. */
function Bracket({
  corner,
  opacity,
  seat,
}: {
  corner: Corner;
  opacity: number;
  seat: Animated.Value;
}) {
  const vertical = corner.startsWith('t') ? 'top' : 'bottom';
  const horizontal = corner.endsWith('l') ? 'left' : 'right';
  const out = (side: number) =>
    seat.interpolate({ inputRange: [0, 1], outputRange: [side * space.sm, 0] });
  const transform = [
    { translateX: out(horizontal === 'left' ? -1 : 1) },
    { translateY: out(vertical === 'top' ? -1 : 1) },
  ];
  return (
    <Animated.View style={[styles.bracket, { [vertical]: 0, [horizontal]: 0, opacity, transform }]}>
      <View style={[styles.arm, styles.flatArm, { [vertical]: 0, [horizontal]: 0 }]} />
      <View style={[styles.arm, styles.steepArm, { [vertical]: 0, [horizontal]: 0 }]} />
    </Animated.View>
  );
}

const rim = { borderColor: colors.sweepRim };
const outside = -sweepDoubleFrameGap;

const styles = StyleSheet.create({
  outerRim: {
    ...rim,
    position: 'absolute',
    top: outside,
    left: outside,
    right: outside,
    bottom: outside,
    borderWidth: stroke.hair,
    borderRadius: radius.sm + sweepDoubleFrameGap,
  },
  frame: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    borderRadius: radius.sm,
    backgroundColor: colors.plate,
  },
  // Over the picture, which keeps the frame's whole width: the probe runs on the same scale.
  rim: {
    ...rim,
    ...StyleSheet.absoluteFill,
    borderWidth: stroke.base,
    borderRadius: radius.sm,
    pointerEvents: 'none',
  },
  picture: { overflow: 'hidden' },
  footer: {
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderTopWidth: stroke.hair,
    borderTopColor: colors.hairline,
    backgroundColor: colors.bg,
  },
  corner: { position: 'absolute', top: 0, left: 0 },
  across: { position: 'absolute', left: 0, right: 0 },
  layer: StyleSheet.absoluteFill,
  row: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  codes: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 14, flexDirection: 'row' },
  code: { ...type.tick, textAlign: 'center' },
  tail: { position: 'absolute', right: space.xs, bottom: 0 },
  bracket: { position: 'absolute', width: captureBracketArm, height: captureBracketArm },
  arm: { position: 'absolute', borderRadius: radius.sm, backgroundColor: colors.sweepRim },
  flatArm: { width: captureBracketArm, height: stroke.base },
  steepArm: { width: stroke.base, height: captureBracketArm },
});
