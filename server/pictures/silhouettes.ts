import type { Silhouette } from '../../src/contract/card.ts';
import type { Genus } from '../world/genera.ts';
import { type Figure, figures } from './figures.ts';
// Game Icons (https://game-icons.net) by Lorc, Delapouite and contributors, CC BY 3.0.
import icons from './icons.json' with { type: 'json' };
import { silhouettePng } from './silhouettePng.ts';
import { pathOutlines } from './svgPath.ts';

/** The longer side of each picture, in pixels. */
const sizes = { small: 128, large: 600 };
type PictureSize = keyof typeof sizes;

const figureOf = (name: string): Figure | null =>
  Object.hasOwn(figures, name) ? figures[name]! : null;
const outlineOf = ({ icon, path }: Figure): string =>
  path ?? (icons as Record<string, string>)[icon ?? ''] ?? '';

const drawn = new Map<string, Uint8Array>();

export function figurePng(name: string, size: PictureSize): Uint8Array | null {
  const figure = figureOf(name);
  if (!figure) return null;
  const key = `${name}.${size}`;
  const png = drawn.get(key) ?? silhouettePng(pathOutlines(outlineOf(figure)), sizes[size]).png;
  drawn.set(key, png);
  return png;
}

export function figureSvg(name: string): string | null {
  const figure = figureOf(name);
  if (!figure) return null;
  const picture = `<path d="${outlineOf(figure)}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">${picture}</svg>`;
}

const iconCredit = {
  licenseCode: 'CC BY 3.0',
  licenseUrl: 'https://creativecommons.org/licenses/by/3.0/',
  requiresAttribution: true,
  // Short enough for its line on a small phone, licence and all.
  attribution: 'Lorc, Delapouite & others, game-icons.net',
};
const ownCredit = {
  licenseCode: null,
  licenseUrl: null,
  requiresAttribution: false,
  attribution: null,
};

/** The nearest picture there is; it says itself whether it shows the genus or a relative. */
export function silhouetteOf(genus: Genus): Silhouette | null {
  const figure = genus.figure === null ? null : figureOf(genus.figure);
  if (!figure) return null;
  const path = `/pictures/${genus.figure}`;
  const file = (size: PictureSize) => ({
    url: `${path}.${size}.png`,
    sizes: `${sizes[size]}x${sizes[size]}`,
  });
  return {
    uuid: `figure-${genus.figure}`,
    match: figure.shows === genus.name ? 'GENUS' : 'FAMILY',
    matchedName: figure.shows,
    ...(figure.icon ? iconCredit : ownCredit),
    vectorUrl: `${path}.svg`,
    files: { raster: [file('small'), file('large')], thumbnail: [file('small')] },
  };
}
