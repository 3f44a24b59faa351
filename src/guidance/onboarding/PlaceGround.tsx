import { useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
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
  /** One value per layer, from top to bottom. */
  entrance: readonly Animated.Value[];
};

/** Rock layers, in the colours of rock cards. */
export function PlaceGround(props: Props) {
  const { width, top, height, field, entrance } = props;
  const hatch = useMemo(() => posterLayerHatch(width, height), [width, height]);
  return (
    <View style={[styles.layer, { top, width, height }]}>
      {layers.map(({ from, to, toward, mix }, index) => {
        // Rounded to whole pixels, so that no gap is visible between two layers.
        const edge = Math.round(from * height);
        const look = {
          top: edge,
          width,
          height: Math.round(to * height) - edge,
          backgroundColor: toward ? mixInk(field, toward, mix) : field,
          opacity: entrance[index],
        };
        return <Animated.View key={from} style={[styles.layer, look]} />;
      })}
      <Animated.View style={[styles.layer, { top: 0, opacity: entrance[0] }]}>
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
    </View>
  );
}

const styles = StyleSheet.create({ layer: { position: 'absolute', left: 0 } });
