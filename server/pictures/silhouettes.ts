import type { Silhouette } from '../../src/api/records/card.ts';
import type { Genus } from '../world/genera.ts';
import { type Figure, figures } from './figures.ts';
import { type Picture, silhouettePng } from './silhouettePng.ts';
import { pathOutlines } from './svgPath.ts';

type IconSet = { icons: Record<string, { body: string }> };

const iconSize = 512;
const sizes = { small: 128, large: 600 };
export type PictureSize = keyof typeof sizes;

let iconSet: Promise<IconSet> | null = null;

/** The set is large and only needed for the first look at a picture. */
const loadIcons = (): Promise<IconSet> => {
  iconSet ??= import('@iconify-json/game-icons/icons.json', { with: { type: 'json' } }).then(
    (module) => module.default as IconSet,
  );
  return iconSet;
};

async function outlinePath(figure: Figure): Promise<string> {
  if (figure.path) return figure.path;
  const { icons } = await loadIcons();
  const body = icons[figure.icon ?? '']?.body ?? '';
  return [...body.matchAll(/ d="([^"]+)"/g)].map(([, d]) => d).join(' ');
}

const drawn = new Map<string, Promise<Picture>>();

export async function figurePng(name: string, size: PictureSize): Promise<Uint8Array | null> {
  const figure = Object.hasOwn(figures, name) ? figures[name] : undefined;
  if (!figure) return null;
  const key = `${name}.${size}`;
  let picture = drawn.get(key);
  if (!picture) {
    picture = outlinePath(figure).then((d) => silhouettePng(pathOutlines(d), sizes[size]));
    drawn.set(key, picture);
  }
  return (await picture).png;
}

export async function figureSvg(name: string): Promise<string | null> {
  const figure = Object.hasOwn(figures, name) ? figures[name] : undefined;
  if (!figure) return null;
  const box = `0 0 ${iconSize} ${iconSize}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}"><path d="${await outlinePath(figure)}"/></svg>`;
}

const iconCredit = {
  licenseCode: 'CC BY 3.0',
  licenseUrl: 'https://creativecommons.org/licenses/by/3.0/',
  requiresAttribution: true,
  attribution: 'Lorc, Delapouite and contributors, game-icons.net',
};
const ownCredit = {
  licenseCode: null,
  licenseUrl: null,
  requiresAttribution: false,
  attribution: null,
};

/** The nearest picture there is; it says itself whether it shows the genus or a relative. */
export function silhouetteOf(genus: Genus): Silhouette | null {
  const figure = genus.figure === null ? undefined : figures[genus.figure];
  if (!figure) return null;
  const path = `/pictures/${genus.figure}`;
  return {
    uuid: `figure-${genus.figure}`,
    match: figure.shows === genus.name ? 'GENUS' : 'FAMILY',
    matchedName: figure.shows,
    ...(figure.icon ? iconCredit : ownCredit),
    vectorUrl: `${path}.svg`,
    files: {
      raster: [{ url: `${path}.large.png` }, { url: `${path}.small.png` }],
      thumbnail: [{ url: `${path}.small.png` }],
    },
  };
}
