import { Animated, StyleSheet, View } from 'react-native';
import type { EnvironmentCode } from '@/contract/card';
import { sceneTint } from '@/foundation/sceneTint';
import { space, stroke } from '@/tokens/layout';
import { sweepDriftEnterAlpha, sweepDriftMinRatio } from '@/tokens/sweep';
import { DriftField } from './DriftField';
import { motifNodes } from './Motifs';
import { Split } from './Split';
import {
  scene,
  sceneMotifs,
  sweepGrammarFor,
  sweepReadoutLightRatio,
  sweepZones,
} from './sceneGrammar';
import type { SweepBuild, SweepDriftArrow } from './sweepBuild';

export type SkyProps = {
  width: number;
  pictureHeight: number;
  build: SweepBuild;
  env: EnvironmentCode;
  drift: SweepDriftArrow | null;
  driftEnter: Animated.Value;
  driftKm: number | null;
  distanceLabel: (km: number) => string;
  reduceMotion: boolean;
};

type Props = SkyProps & {
  /** Colour of the layer's oldest era. */
  ink: string;
  slabTop: number;
  /** Distance of the two halves of the double image from their real position. */
  splitOffset: number;
};

/** The landscape above the ground. It slides in from where the land was at that time. */
export function SweepSky(props: Props) {
  const { width, pictureHeight, slabTop, ink, build, env } = props;
  const { drift, driftEnter, driftKm, distanceLabel } = props;
  const zone = sweepGrammarFor(env);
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
          <Split offset={props.splitOffset}>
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

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0 },
  across: { position: 'absolute', left: 0, right: 0 },
});
