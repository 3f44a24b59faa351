import { memo, useMemo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { mixInk } from '@/cards/eraColors';
import { posterLayerHatch } from '@/cards/posterPaths';
import { stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { posterGeom, posterLight } from '@/tokens/posterTokens';

const { layers, layerHatch } = posterGeom;

type Props = {
  width: number;
  top: number;
  height: number;
  field: string;
  /** One value for each layer, from the top. */
  entrance: readonly Animated.Value[];
};

/** A section through the rock, as the cards of rocks have it. */
export const PlaceGround = memo(function PlaceGround(props: Props) {
  const { width, top, height, field, entrance } = props;
  const hatch = useMemo(() => posterLayerHatch(width, height), [width, height]);
  return (
    <>
      {layers.map(({ from, to, toward, mix }, index) => (
        <Animated.View
          key={from}
          style={[
            styles.layer,
            {
              top: top + from * height,
              width,
              height: (to - from) * height,
              backgroundColor: toward ? mixInk(field, toward, mix) : field,
              opacity: entrance[index],
            },
          ]}
        />
      ))}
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
