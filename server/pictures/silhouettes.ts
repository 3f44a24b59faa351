import type { Silhouette } from '../../src/contract/card.ts';
import type { Genus } from '../world/genera.ts';
import { figures } from './figures.ts';
import type { Drawing } from './paint.ts';
import { boundsOf, silhouettePng } from './silhouettePng.ts';

/**
 * The longer side of each image, in pixels. Android draws ragged edges if an image is much more than
 * twice as large as its place.
 */
const sizes = { small: 128, medium: 280, large: 600 };
export type PictureSize = keyof typeof sizes;

const drawingOf = (name: string): Drawing | null =>
  Object.hasOwn(figures, name) ? figures[name]!() : null;

const drawn = new Map<string, Uint8Array>();

export function figurePng(name: string, size: PictureSize): Uint8Array | null {
  const key = `${name}.${size}`;
  const known = drawn.get(key);
  if (known) return known;
  const drawing = drawingOf(name);
  if (!drawing) return null;
  const { png } = silhouettePng(drawing, sizes[size]);
  drawn.set(key, png);
  return png;
}

export function figureSvg(name: string): string | null {
  const drawing = drawingOf(name);
  if (!drawing) return null;
  const { left, top, width, height } = boundsOf(drawing);
  const box = `x="${left}" y="${top}" width="${width}" height="${height}"`;
  const layers = drawing.map(({ path, ink, grown }) => {
    const colour = ink ? '#fff' : '#000';
    const rim = grown
      ? ` stroke="${colour}" stroke-width="${2 * grown}" stroke-linejoin="round"`
      : '';
    return `<path fill="${colour}"${rim} d="${path}"/>`;
  });
  // A mask keeps the cut-out parts transparent on any background.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${left} ${top} ${width} ${height}"><mask id="figure" maskUnits="userSpaceOnUse" ${box}>${layers.join('')}</mask><rect ${box} mask="url(#figure)"/></svg>`;
}

/** The silhouette of a genus. It was made for this game, so it needs no credit. */
export function silhouetteOf(genus: Genus): Silhouette {
  const path = `/pictures/${genus.id}`;
  const file = (size: PictureSize) => ({
    url: `${path}.${size}.png`,
    sizes: `${sizes[size]}x${sizes[size]}`,
  });
  return {
    uuid: `figure-${genus.id}`,
    match: 'GENUS',
    matchedName: genus.name,
    licenseCode: null,
    licenseUrl: null,
    requiresAttribution: false,
    attribution: null,
    vectorUrl: `${path}.svg`,
    files: { raster: [file('small'), file('medium'), file('large')], thumbnail: [file('small')] },
  };
}
