import { type Animated, StyleSheet, View } from 'react-native';
import { mixInk, slabFill } from '@/cards/eraColors';
import type { AgeSegment } from '@/cards/eras';
import type { RockStyle } from '@/cards/rockCatalogue';
import { sceneTint } from '@/foundation/sceneTint';
import { HatchGrid } from '@/foundation/ui/HatchGrid';
import { Text } from '@/foundation/ui/Text';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import {
  sweepGrainDarkAlpha,
  sweepGrainLightMix,
  sweepHatchDarkAlpha,
  sweepHatchLightMix,
  sweepShiftAlpha,
} from '@/tokens/sweep';
import { ScanSweepGhostSwap } from './ScanSweepGhostSwap';
import { ScanSweepGrain } from './ScanSweepGrain';
import { Split } from './Split';
import { scene } from './sceneGrammar';
import type { SweepBuild } from './sweepBuild';

export type SlabProps = {
  width: number;
  build: SweepBuild;
  /** The layer's eras, oldest first. */
  segments: readonly AgeSegment[];
  rock: RockStyle;
  shiftInk: string | null;
  /** The rock is so light that its marks must be dark. */
  light: boolean;
  sweepX: Animated.Value;
  silhouetteUrl: string | null;
  silhouetteReveal: Animated.Value;
  monogram: string;
  ghostKey: string | null;
  ghostSwapMs: number;
  ghostUnowned: boolean;
  reduceMotion: boolean;
};

type Props = SlabProps & {
  top: number;
  height: number;
  /** Colour of the layer's oldest era. */
  ink: string;
  splitOffset: number;
};

/** The rock with its eras side by side, its grain and the creature in it. */
export function SweepSlab(props: Props) {
  const { width, top, height, ink, build, segments, rock, light, sweepX, reduceMotion } = props;
  const total = segments.reduce((sum, { spanMa }) => sum + spanMa, 0) || 1;
  const [silhouetteInk, imprintInk] = light
    ? [colors.sectionDark, colors.text]
    : [colors.text, colors.sectionDark];
  return (
    <View style={[styles.slab, { top, width, height }]}>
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
      <Split offset={props.splitOffset}>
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
          {stretchTicks(segments, total, width, light)}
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

const leastWidth = 32;

/** The code of each era below its colour. Codes without enough space are grouped at the end. */
function stretchTicks(
  segments: readonly AgeSegment[],
  totalSpan: number,
  width: number,
  light: boolean,
) {
  const color = light ? colors.sectionDark : colors.text;
  const cells = segments.map(({ key, token, spanMa }) => {
    const room = (spanMa / totalSpan) * width;
    return { key, code: token.code, room, fits: room >= leastWidth };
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

const styles = StyleSheet.create({
  slab: { position: 'absolute', left: 0 },
  row: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  codes: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 14, flexDirection: 'row' },
  code: { ...type.tick, textAlign: 'center' },
  tail: { position: 'absolute', right: space.xs, bottom: 0 },
});
