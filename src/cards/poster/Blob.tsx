import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Ellipse } from 'react-native-svg';
import { posterGeom, posterInk } from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';

/** `height` is that of the whole poster. */
type Props = { width: number; height: number; field: string; opacity: number };

/** The dark tilted shape under the figure. */
export const Blob = memo(function Blob(props: Props) {
  return (
    <Svg width={props.width} height={props.height} style={styles.layer}>
      <BlobShape {...props} />
    </Svg>
  );
});

/** The shape of `Blob`, for an SVG that contains more. */
export function BlobShape({ width, height, field, opacity }: Props) {
  const { x, y, w, h, rotateDeg, darken } = posterGeom.blob;
  const [cx, cy] = [(x + w / 2) * width, (y + h / 2) * height];
  return (
    <Ellipse
      cx={cx}
      cy={cy}
      rx={(w * width) / 2}
      ry={(h * height) / 2}
      transform={`rotate(${rotateDeg} ${cx} ${cy})`}
      fill={mixInk(field, posterInk, darken)}
      fillOpacity={opacity}
    />
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
