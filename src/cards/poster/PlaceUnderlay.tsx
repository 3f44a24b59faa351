import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { posterGeom, posterInk, posterPinDash } from '@/tokens/posterTokens';
import { posterPx } from '../posterGeometry';
import { posterMapRings } from '../posterPaths';

/** `height` is that of the art area. `bleed` extends it below the plate's slanted edge. */
type Props = { width: number; height: number; bleed: number; eraInk: string };

/** A stylised map of one place: rings around a pin. */
export const PlaceUnderlay = memo(function PlaceUnderlay({ width, height, bleed, eraInk }: Props) {
  const { map, pin } = posterGeom;
  const centre = { cx: map.cx * width, cy: map.cy * height };
  const px = (ref: number) => posterPx(ref, width);
  return (
    <Svg width={width} height={height + bleed} style={styles.fill}>
      {posterMapRings(width, height).map((radius) => (
        <Circle
          key={radius}
          {...centre}
          r={radius}
          fill="none"
          stroke={posterInk}
          strokeOpacity={map.alpha}
          strokeWidth={map.line * width}
        />
      ))}
      <Circle
        {...centre}
        r={px(pin.dashR)}
        fill="none"
        stroke={posterInk}
        strokeWidth={px(pin.dashLine)}
        strokeDasharray={[px(posterPinDash.dash), px(posterPinDash.gap)]}
      />
      <Circle {...centre} r={px(pin.inkRing)} fill={posterInk} />
      <Circle {...centre} r={px(pin.eraRing)} fill={eraInk} />
      <Circle {...centre} r={px(pin.core)} fill={posterInk} />
    </Svg>
  );
});

const styles = StyleSheet.create({ fill: { position: 'absolute', top: 0, left: 0 } });
