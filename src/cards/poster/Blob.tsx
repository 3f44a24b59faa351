import { memo } from 'react';
import { View } from 'react-native';
import { posterGeom, posterInk } from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';

/** `height` is that of the whole poster. */
type Props = { width: number; height: number; field: string; opacity: number };

/** The dark tilted shape under the figure. */
export const Blob = memo(function Blob({ width, height, field, opacity }: Props) {
  const { x, y, w, h, rotateDeg, darken } = posterGeom.blob;
  const side = w * width;
  const centreY = (y + h / 2) * height;
  return (
    <View
      style={{
        pointerEvents: 'none',
        position: 'absolute',
        left: x * width,
        top: centreY - side / 2,
        width: side,
        height: side,
        borderRadius: side / 2,
        backgroundColor: mixInk(field, posterInk, darken),
        opacity,
        transform: [{ rotate: `${rotateDeg}deg` }, { scaleY: (h * height) / side }],
      }}
    />
  );
});
