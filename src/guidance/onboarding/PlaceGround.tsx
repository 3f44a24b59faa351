import { memo, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { mixInk } from '@/cards/eraColors';
import { posterLayerHatch } from '@/cards/posterPaths';
import { stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { posterGeom, posterLight } from '@/tokens/posterTokens';
import { layerBend, layerPath, layerStones } from './rockLayers';

const { layers, layerHatch } = posterGeom;
const stoneAlpha = 0.22;

type Props = {
  width: number;
  top: number;
  height: number;
  field: string;
  /** One value for each layer, from the top. */
  entrance: readonly Animated.Value[];
};

/** A section through the rock, in the colours that cards of rocks have. */
export const PlaceGround = memo(function PlaceGround(props: Props) {
  const { width, top, height, field, entrance } = props;
  const hatch = useMemo(() => posterLayerHatch(width, height), [width, height]);
  const bend = layerBend * height;
  return (
    <>
      {layers.map(({ from, to, toward, mix }, index) => {
        const fill = toward ? mixInk(field, toward, mix) : field;
        const thick = (to - from) * height;
        // Reaches under the bent edge of the next one.
        const box = { width, height: thick + 2 * bend };
        return (
          <Animated.View
            key={from}
            style={[styles.layer, { top: top + from * height - bend, opacity: entrance[index] }]}
          >
            <Svg {...box}>
              <Path d={layerPath(index, box, bend)} fill={fill} />
              <Path
                d={layerStones(index, width, bend, thick)}
                fill={mix > 0.2 ? posterLight : colors.plateKnockout}
                fillOpacity={stoneAlpha}
              />
            </Svg>
          </Animated.View>
        );
      })}
      <Animated.View style={[styles.layer, { top, opacity: entrance[0] }]}>
        <Svg width={width} height={height}>
          <Path
            d={hatch.horizontal}
            stroke={colors.plateKnockout}
            strokeOpacity={layerHatch.alpha}
            strokeWidth={stroke.hair}
          />
          <Path
            d={hatch.diagonal}
            stroke={posterLight}
            strokeOpacity={layerHatch.diagAlpha}
            strokeWidth={stroke.hair}
          />
        </Svg>
      </Animated.View>
    </>
  );
});

const styles = StyleSheet.create({ layer: { position: 'absolute', left: 0 } });
