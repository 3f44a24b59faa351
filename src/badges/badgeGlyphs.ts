import type { IconName, MaterialIconName } from '@/foundation/ui/iconNames';

/** Drawn in a box of 24. Paths are lines; a filled circle or ellipse has none. */
export type GeoShape =
  | { kind: 'path'; d: string; flatEnds?: boolean }
  | { kind: 'ellipse'; cx: number; cy: number; rx: number; ry: number; filled?: boolean };

export type BadgeGlyph =
  | { family: 'ion'; name: IconName }
  | { family: 'mci'; name: MaterialIconName }
  | { family: 'geo'; shapes: readonly GeoShape[] };

const disc = (cx: number, cy: number, r: number, filled = false): GeoShape => ({
  kind: 'ellipse',
  cx,
  cy,
  rx: r,
  ry: r,
  filled,
});
const line = (d: string, flatEnds = false): GeoShape => ({ kind: 'path', d, flatEnds });

const geo: Record<string, readonly GeoShape[]> = {
  fullMoon: [disc(12, 12, 8.5), disc(9, 10, 2, true), disc(15, 15, 1.5, true)],
  layerRead: [disc(12, 12, 8.5), line('M5 9 H19', true), line('M5 15 H19', true)],
  // Reeds over water
  freshWater: [
    line('M2 19 Q4.5 17 7 19 T12 19 T17 19 T22 19'),
    line('M8 16.5 V12'),
    line('M15 16.5 V13.5'),
    { kind: 'ellipse', cx: 8, cy: 8.5, rx: 1.75, ry: 3.5, filled: true },
    { kind: 'ellipse', cx: 15, cy: 10.5, rx: 1.75, ry: 3, filled: true },
    line('M8 5 V3'),
    line('M15 7.5 V6'),
  ],
};

const ion: Record<string, IconName> = {
  walker: 'footsteps-outline',
  reader: 'book-outline',
  deepestTime: 'hourglass-outline',
  steadyHand: 'speedometer-outline',
  streak: 'stats-chart-outline',
  rainScan: 'rainy-outline',
  snow: 'snow-outline',
  frost: 'thermometer-outline',
  eclipse: 'contrast-outline',
  nightOwl: 'moon-outline',
};

const mci: Record<string, MaterialIconName> = {
  earlyRiser: 'weather-sunset-up',
  deepTrace: 'layers-search-outline',
  returner: 'inbox-arrow-down-outline',
  collector: 'card-multiple-outline',
  genuine: 'seal-variant',
  botanist: 'sprout-outline',
  smallWorld: 'bacteria-outline',
  timeLadder: 'stairs',
  shoreline: 'waves',
  pioneer: 'flag-variant-outline',
  fog: 'weather-fog',
  lowTide: 'beach',
  meteors: 'star-shooting-outline',
  yearCircle: 'sun-angle-outline',
  afterStorm: 'weather-lightning',
  loyalty: 'orbit',
  farLight: 'lighthouse',
  firstScan: 'access-point',
  firstCard: 'card-bulleted-outline',
  firstWalk: 'door-open',
  sundayDawn: 'weather-sunset',
  highGround: 'image-filter-hdr-outline',
  oneHorizon: 'cards-playing-outline',
  longPause: 'sleep',
  anniversary: 'calendar-star-outline',
  cleanRead: 'sine-wave',
  longWalk: 'road-variant',
  newGround: 'land-plots',
  fieldDays: 'calendar-check-outline',
  fieldSeason: 'calendar-range-outline',
  wholeWeek: 'numeric-7-circle-outline',
  twelveMonths: 'calendar-sync-outline',
  greenDays: 'tree-outline',
  dryBed: 'cactus',
  viewpoint: 'binoculars',
  summit: 'summit',
  sunset: 'weather-sunset-down',
  afterRain: 'umbrella-closed-outline',
  albumsClosed: 'notebook-check-outline',
  albumShelf: 'bookshelf',
  beyondAlbum: 'view-grid-plus-outline',
  oneDayAlbum: 'lightning-bolt-outline',
  minerals: 'diamond-stone',
  rockShelf: 'hexagon-multiple-outline',
  oddsAndEnds: 'bottle-soda-classic-outline',
  wellStudied: 'microscope',
  walkTasks: 'clipboard-check-outline',
  weatherTasks: 'weather-partly-cloudy',
  chosenHour: 'clock-outline',
  reachedGoal: 'flag-checkered',
  foundGoal: 'bullseye-arrow',
  newYear: 'party-popper',
  thousandth: 'counter',
};

export const secretGlyph: BadgeGlyph = { family: 'ion', name: 'help' };

export function badgeGlyphOf(key: string): BadgeGlyph {
  if (Object.hasOwn(geo, key)) return { family: 'geo', shapes: geo[key] ?? [] };
  if (Object.hasOwn(mci, key)) return { family: 'mci', name: mci[key] as MaterialIconName };
  const name = Object.hasOwn(ion, key) ? ion[key] : undefined;
  return { family: 'ion', name: name ?? 'ellipse-outline' };
}
