import { memo } from 'react';
import Svg, { Ellipse, Path } from 'react-native-svg';
import { Icon } from '@/foundation/ui/Icon';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { badgeSet } from '@/tokens/layout';
import { type BadgeGlyph, badgeGlyphOf, type GeoShape } from './badgeGlyphs';

const GEO_BOX = '0 0 24 24';

type Look = { size: number; color: string };

/** A badge's icon without the lens around it. */
export function BadgeGlyphIcon({ badgeKey, ...look }: Look & { badgeKey: string }) {
  return <GlyphDrawing glyph={badgeGlyphOf(badgeKey)} {...look} />;
}

export function GlyphDrawing({ glyph, size, color }: Look & { glyph: BadgeGlyph }) {
  if (glyph.family === 'geo') return <GeoGlyph shapes={glyph.shapes} size={size} color={color} />;
  return glyph.family === 'ion' ? (
    <Icon name={glyph.name} size={size} color={color} />
  ) : (
    <MaterialIcon name={glyph.name} size={size} color={color} />
  );
}

const GeoGlyph = memo(function GeoGlyph(props: Look & { shapes: readonly GeoShape[] }) {
  const { shapes, size, color } = props;
  const line = {
    stroke: color,
    strokeWidth: badgeSet.glyphStroke,
    strokeLinejoin: 'round',
    fill: 'none',
  } as const;
  return (
    <Svg width={size} height={size} viewBox={GEO_BOX}>
      {shapes.map((shape) => {
        const key = JSON.stringify(shape);
        if (shape.kind === 'path') {
          const ends = shape.flatEnds ? 'butt' : 'round';
          return <Path key={key} d={shape.d} {...line} strokeLinecap={ends} />;
        }
        const { filled, kind, ...ellipse } = shape;
        return <Ellipse key={key} {...ellipse} {...(filled ? { fill: color } : line)} />;
      })}
    </Svg>
  );
});
