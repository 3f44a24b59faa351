import type { FilterSpecification, StyleSpecification } from '@maplibre/maplibre-react-native';
import { colors, font } from '@/tokens/palette';

type StyleLayer = StyleSpecification['layers'][number];
type Expression = readonly unknown[];

export const MAP_TILES_URL_DEFAULT = 'https://tiles.openfreemap.org/planet';
export const MAP_GLYPHS_URL_DEFAULT = 'https://tiles.openfreemap.org/fonts/{fontstack}/{range}.pbf';
export const MAP_ATTRIBUTION_FULL = '© OpenStreetMap contributors · © OpenMapTiles · OpenFreeMap';

/**
 * Empty layers that mark positions in the layer order. The game's ground signs go below `overlay`.
 */
export const MAP_ANCHOR = { surface: 'anchor-surface', overlay: 'anchor-overlay' } as const;

const source = 'basemap';
/**
 * Zoom levels at which the style changes. Up to 60° north, the map opens at `home` or closer, so
 * street names are visible at once.
 */
const zoomMark = { city: 12, home: 14.5, block: 15 };
const leastLabel = 11;

const palette = {
  ground: colors.bg,
  water: '#131820',
  natural: '#1c1913',
  buildingFill: '#1f1c18',
  buildingLine: '#292520',
  rail: '#302d27',
  path: '#33302a',
  roadMinor: colors.borderStrong,
  roadSecondary: '#45413b',
  roadMajor: '#4a453f',
  shore: colors.borderStrong,
  aeroway: '#2f2a25',
  boundary: colors.borderStrong,
  casing: colors.bg,
  labelStrong: colors.textMuted,
  labelWeak: colors.textDim,
  labelHalo: colors.bg,
};

type Stops = readonly (readonly [zoom: number, value: number])[];
const widths = (...stops: Stops) =>
  ['interpolate', ['exponential', 1.5], ['zoom'], ...stops.flat()] as Expression;
const sizes = (...stops: Stops) =>
  ['interpolate', ['linear'], ['zoom'], ...stops.flat()] as Expression;
const classIn = (...classes: string[]) =>
  ['match', ['get', 'class'], classes, true, false] as unknown as FilterSpecification;

const anchor = (id: string): StyleLayer => ({
  id,
  type: 'background',
  paint: { 'background-color': colors.bg, 'background-opacity': 0 },
});

type Part = {
  minzoom?: number;
  maxzoom?: number;
  filter?: unknown;
  layout?: Record<string, unknown>;
  paint?: Record<string, unknown>;
};

const layer = (type: 'fill' | 'line' | 'symbol', id: string, sourceLayer: string, part: Part) =>
  ({ id, type, source, 'source-layer': sourceLayer, ...part }) as StyleLayer;

const round = { 'line-cap': 'round', 'line-join': 'round' };

function road(id: string, classes: string[], minzoom: number, color: string, width: Expression) {
  const paint = { 'line-color': color, 'line-width': width };
  return layer('line', id, 'transportation', {
    minzoom,
    filter: classIn(...classes),
    layout: round,
    paint,
  });
}

type Fonts = { regular: string[]; bold: string[] };
const glyphFonts: Fonts = { regular: ['Noto Sans Regular'], bold: ['Noto Sans Bold'] };
/** Without a glyph URL, MapLibre in the browser renders labels locally, in the app's own font. */
export const ownFonts: Fonts = { regular: [font.medium], bold: [font.extraBold] };

function label(id: string, sourceLayer: string, color: string, fonts: string[], part: Part) {
  return layer('symbol', id, sourceLayer, {
    ...part,
    layout: {
      'text-font': fonts,
      'text-max-width': 8,
      'text-padding': 6,
      'text-field': ['get', 'name'],
      ...part.layout,
    },
    paint: {
      'text-halo-color': palette.labelHalo,
      'text-halo-width': 1.4,
      'text-halo-blur': 0.4,
      'text-color': color,
    },
  });
}

const waters = classIn('ocean', 'lake', 'river');
const majorRoads = ['motorway', 'trunk', 'primary'];

const surface: StyleLayer[] = [
  { id: 'base-ground', type: 'background', paint: { 'background-color': palette.ground } },
  layer('fill', 'base-natural', 'landcover', {
    filter: classIn('wood', 'grass', 'wetland', 'scrub'),
    paint: { 'fill-color': palette.natural, 'fill-antialias': false },
  }),
  layer('fill', 'base-water', 'water', {
    filter: ['all', ['!=', ['get', 'brunnel'], 'tunnel'], waters],
    paint: { 'fill-color': palette.water },
  }),
  layer('line', 'base-water-shore', 'water', {
    filter: waters,
    layout: { 'line-join': 'round' },
    paint: {
      'line-color': palette.shore,
      'line-width': widths([4, 0.6], [zoomMark.city, 1], [zoomMark.block, 1.5]),
    },
  }),
  layer('line', 'base-waterway', 'waterway', {
    minzoom: 8,
    filter: classIn('river', 'canal', 'stream'),
    layout: round,
    paint: {
      'line-color': palette.shore,
      'line-opacity': 0.7,
      'line-width': widths([8, 0.5], [zoomMark.city, 1.2], [17, 3]),
    },
  }),
];

const town: StyleLayer[] = [
  layer('fill', 'base-building', 'building', {
    minzoom: zoomMark.home,
    paint: {
      'fill-color': palette.buildingFill,
      'fill-opacity': sizes([zoomMark.home, 0], [zoomMark.block, 0.7], [16, 1]),
      'fill-antialias': false,
    },
  }),
  layer('line', 'base-building-outline', 'building', {
    minzoom: 16.5,
    paint: {
      'line-color': palette.buildingLine,
      'line-width': 0.8,
      'line-opacity': sizes([16.5, 0], [17.5, 1]),
    },
  }),
  layer('line', 'base-aeroway', 'aeroway', {
    minzoom: 11,
    filter: classIn('runway', 'taxiway'),
    paint: { 'line-color': palette.aeroway, 'line-width': widths([11, 1], [14, 3], [17, 10]) },
  }),
  layer('line', 'base-rail', 'transportation', {
    minzoom: zoomMark.city,
    filter: classIn('rail', 'transit'),
    layout: { 'line-join': 'round' },
    paint: {
      'line-color': palette.rail,
      'line-dasharray': [4, 2],
      'line-width': widths([zoomMark.city, 0.6], [16, 1.4], [18, 2.6]),
    },
  }),
  layer('line', 'base-path', 'transportation', {
    minzoom: 14,
    filter: classIn('path'),
    layout: round,
    paint: {
      'line-color': palette.path,
      'line-dasharray': [2, 2.5],
      'line-width': widths([14, 0.7], [16, 1.3], [18, 2.6]),
    },
  }),
  road(
    'base-road-minor',
    ['minor', 'service', 'track'],
    zoomMark.city,
    palette.roadMinor,
    widths([zoomMark.city, 0.5], [14, 1.4], [16, 4], [18, 11], [20, 20]),
  ),
  road(
    'base-road-secondary',
    ['secondary', 'tertiary'],
    8,
    palette.roadSecondary,
    widths([8, 0.5], [zoomMark.city, 1.2], [14, 2.6], [16, 6], [18, 14], [20, 24]),
  ),
  road(
    'base-road-major-casing',
    majorRoads,
    13,
    palette.casing,
    widths([13, 3.2], [16, 10.5], [18, 21]),
  ),
  road(
    'base-road-major',
    majorRoads,
    5,
    palette.roadMajor,
    widths([5, 0.6], [10, 1.4], [14, 3.4], [16, 8], [18, 18], [20, 30]),
  ),
  layer('line', 'base-boundary', 'boundary', {
    filter: [
      'all',
      ['has', 'admin_level'],
      ['<=', ['get', 'admin_level'], 4],
      ['!=', ['get', 'maritime'], 1],
    ],
    layout: { 'line-join': 'round' },
    paint: {
      'line-color': palette.boundary,
      'line-opacity': 0.55,
      'line-dasharray': [1, 2.5],
      'line-width': sizes([3, 0.8], [10, 1.4]),
    },
  }),
];

const labels = ({ regular, bold }: Fonts): StyleLayer[] => [
  label('label-water', 'water_name', palette.labelWeak, regular, {
    minzoom: 6,
    layout: { 'text-size': sizes([6, leastLabel], [14, 12]), 'text-letter-spacing': 0.12 },
  }),
  label('label-road', 'transportation_name', palette.labelWeak, regular, {
    minzoom: zoomMark.home,
    layout: {
      'text-size': sizes([zoomMark.block, leastLabel], [18, 12]),
      'symbol-placement': 'line',
      'symbol-spacing': 280,
      'text-max-angle': 30,
      'text-rotation-alignment': 'map',
      'text-pitch-alignment': 'viewport',
    },
  }),
  label('label-place-minor', 'place', palette.labelWeak, regular, {
    minzoom: 10,
    filter: classIn('suburb', 'quarter', 'neighbourhood', 'village', 'hamlet', 'island'),
    layout: { 'text-size': sizes([10, leastLabel], [16, 13]), 'text-letter-spacing': 0.08 },
  }),
  label('label-place-major', 'place', palette.labelStrong, bold, {
    filter: classIn('city', 'town'),
    layout: {
      'text-size': sizes([4, leastLabel], [10, 14], [zoomMark.block, 16]),
      'text-letter-spacing': 0.06,
    },
  }),
  label('label-country', 'place', palette.labelWeak, bold, {
    minzoom: 2,
    maxzoom: 7,
    filter: classIn('country'),
    layout: {
      'text-size': sizes([2, leastLabel], [6, 14]),
      'text-letter-spacing': 0.22,
    },
  }),
];

type MapStyleOptions = {
  tilesUrl?: string;
  /** Null if the browser renders the labels locally. */
  glyphsUrl?: string | null;
};

/** A dark, muted base map on which the game's signs are easy to see. */
export function buildMapStyle({ tilesUrl, glyphsUrl }: MapStyleOptions): StyleSpecification {
  return {
    version: 8,
    name: 'field-instrument-dark',
    metadata: { 'yoth:doc': 'map-style', 'yoth:contrast': 'normal' },
    center: [0, 0],
    zoom: zoomMark.block,
    ...(glyphsUrl !== null && { glyphs: glyphsUrl ?? MAP_GLYPHS_URL_DEFAULT }),
    sources: {
      [source]: {
        type: 'vector',
        url: tilesUrl ?? MAP_TILES_URL_DEFAULT,
        attribution: MAP_ATTRIBUTION_FULL,
      },
    },
    layers: [
      ...surface,
      anchor(MAP_ANCHOR.surface),
      ...town,
      anchor(MAP_ANCHOR.overlay),
      ...labels(glyphsUrl === null ? ownFonts : glyphFonts),
    ],
  };
}
