import type { BadgeKey } from '@/contract/badgeKeys';
import type { IconName, MaterialIconName } from '@/foundation/ui/iconNames';

/**
 * Coordinates are in a 24 x 24 box. Paths are stroked; a filled circle or ellipse has no stroke.
 */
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

const geo = (...shapes: GeoShape[]): BadgeGlyph => ({ family: 'geo', shapes });
const ion = (name: IconName): BadgeGlyph => ({ family: 'ion', name });
const mci = (name: MaterialIconName): BadgeGlyph => ({ family: 'mci', name });

/** For badges without their own icon. */
const plainGlyph = ion('ellipse-outline');

/** Includes badges that have no texts yet. */
const glyphs: Record<BadgeKey, BadgeGlyph> & Record<string, BadgeGlyph> = {
  aurora: plainGlyph,
  walker: ion('footsteps-outline'),
  reader: ion('book-outline'),
  deepestTime: ion('hourglass-outline'),
  steadyHand: ion('speedometer-outline'),
  streak: ion('stats-chart-outline'),
  rainScan: ion('rainy-outline'),
  snow: ion('snow-outline'),
  frost: ion('thermometer-outline'),
  eclipse: ion('contrast-outline'),
  nightOwl: ion('moon-outline'),
  earlyRiser: mci('weather-sunset-up'),
  deepTrace: mci('layers-search-outline'),
  returner: mci('inbox-arrow-down-outline'),
  collector: mci('card-multiple-outline'),
  genuine: mci('seal-variant'),
  botanist: mci('sprout-outline'),
  smallWorld: mci('bacteria-outline'),
  timeLadder: mci('stairs'),
  shoreline: mci('waves'),
  pioneer: mci('flag-variant-outline'),
  fog: mci('weather-fog'),
  lowTide: mci('beach'),
  meteors: mci('star-shooting-outline'),
  yearCircle: mci('sun-angle-outline'),
  afterStorm: mci('weather-lightning'),
  loyalty: mci('orbit'),
  farLight: mci('lighthouse'),
  firstScan: mci('access-point'),
  firstCard: mci('card-bulleted-outline'),
  firstWalk: mci('door-open'),
  sundayDawn: mci('weather-sunset'),
  highGround: mci('image-filter-hdr-outline'),
  oneHorizon: mci('cards-playing-outline'),
  longPause: mci('sleep'),
  anniversary: mci('calendar-star-outline'),
  cleanRead: mci('sine-wave'),
  longWalk: mci('road-variant'),
  newGround: mci('land-plots'),
  fieldDays: mci('calendar-check-outline'),
  fieldSeason: mci('calendar-range-outline'),
  wholeWeek: mci('numeric-7-circle-outline'),
  twelveMonths: mci('calendar-sync-outline'),
  greenDays: mci('tree-outline'),
  dryBed: mci('cactus'),
  viewpoint: mci('binoculars'),
  summit: mci('summit'),
  sunset: mci('weather-sunset-down'),
  afterRain: mci('umbrella-closed-outline'),
  albumsClosed: mci('notebook-check-outline'),
  albumShelf: mci('bookshelf'),
  beyondAlbum: mci('view-grid-plus-outline'),
  oneDayAlbum: mci('lightning-bolt-outline'),
  minerals: mci('diamond-stone'),
  rockShelf: mci('hexagon-multiple-outline'),
  oddsAndEnds: mci('bottle-soda-classic-outline'),
  wellStudied: mci('microscope'),
  walkTasks: mci('clipboard-check-outline'),
  weatherTasks: mci('weather-partly-cloudy'),
  chosenHour: mci('clock-outline'),
  reachedGoal: mci('flag-checkered'),
  foundGoal: mci('bullseye-arrow'),
  newYear: mci('party-popper'),
  thousandth: mci('counter'),
  fullMoon: geo(disc(12, 12, 8.5), disc(9, 10, 2, true), disc(15, 15, 1.5, true)),
  layerRead: geo(disc(12, 12, 8.5), line('M5 9 H19', true), line('M5 15 H19', true)),
  // Reeds above water.
  freshWater: geo(
    line('M2 19 Q4.5 17 7 19 T12 19 T17 19 T22 19'),
    line('M8 16.5 V12'),
    line('M15 16.5 V13.5'),
    { kind: 'ellipse', cx: 8, cy: 8.5, rx: 1.75, ry: 3.5, filled: true },
    { kind: 'ellipse', cx: 15, cy: 10.5, rx: 1.75, ry: 3, filled: true },
    line('M8 5 V3'),
    line('M15 7.5 V6'),
  ),
};

export const secretGlyph = ion('help');
/** Newer servers can send badges that this version does not know. */
export const badgeGlyphOf = (key: string): BadgeGlyph =>
  (Object.hasOwn(glyphs, key) && glyphs[key]) || plainGlyph;
