import type {
  FilterSpecification,
  LayerSpecification,
  StyleSpecification,
} from '@maplibre/maplibre-react-native';
import type { Feature, FeatureCollection } from 'geojson';
import type { ReactElement, ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type MapLngLat = [lng: number, lat: number];
export type MapBounds = [west: number, south: number, east: number, north: number];
export type MapPadding = { top: number; right: number; bottom: number; left: number };
export type MapStyle = string | StyleSpecification;

export type MapView = {
  center: MapLngLat;
  zoom: number;
  bearing: number;
  pitch: number;
  /** Corners of what is seen; in a browser, when they are read. */
  readonly bounds: MapBounds;
};

/** One move of the camera. What is left out stays as it is. */
export type MapMove = {
  center?: MapLngLat;
  /** Fits this area; wins over `center`. */
  bounds?: MapBounds;
  zoom?: number;
  bearing?: number;
  pitch?: number;
  /** Keeps the centre or the area inside this part of the view; for this move only. */
  padding?: MapPadding;
  durationMs: number;
  /** "fly" rises over long ways. */
  easing?: 'ease' | 'fly';
};

export type MapHandle = {
  /** Never fails; a map that is not ready yet ignores it. */
  move(move: MapMove): void;
  /** Where a place is on the screen, in pixels from the map's upper left corner; null on failure. */
  project(place: MapLngLat): Promise<[x: number, y: number] | null>;
  getView(): Promise<MapView | null>;
};

/** Where each source's layers lie, lowest first, whenever they are mounted. */
export type MapDrawOrder = readonly { source: string; ground?: boolean }[];

export type MapCanvasProps = {
  ref?: Ref<MapHandle>;
  mapStyle: MapStyle;
  /** Fixed for the life of the map. */
  drawOrder: MapDrawOrder;
  /** Layers of ground sources go below this layer of the style; without it, on top like the rest. */
  groundAnchor?: string;
  initialView?: { center: MapLngLat; zoom: number };
  minZoom?: number;
  maxZoom?: number;
  /** In the address of every request of the map, this text is replaced. */
  urlRewrite?: { from: string; to: string } | null;
  /** Something lies over the whole map: what moves on it stands still and goes on afterwards. */
  covered?: boolean;
  /** Shown in place of the map in a browser without WebGL. Phones always have a map. */
  fallback?: ReactNode;
  /** Everything inside the map is gone until the style has loaded. */
  onStyleLoading?: () => void;
  onStyleLoaded?: () => void;
  /** Every step of a gesture or an animation. */
  onViewChange?: (view: MapView) => void;
  /** The map has come to rest. */
  onViewSettled?: (view: MapView) => void;
  /** Images, sources and markers. They are mounted only while a style is loaded. */
  children?: ReactNode;
};

export type MapSourceHandle = {
  /** Replaces the `data` property; may be called every frame. */
  setData(data: FeatureCollection): void;
};

export type MapSourceProps = {
  ref?: Ref<MapSourceHandle>;
  id: string;
  data: FeatureCollection;
  /** The data changes up to every frame: the map then prepares it for speed. */
  moving?: boolean;
  /** How far lines and areas are kept beyond the edge of a tile, in 512ths of it. */
  buffer?: number;
  /** Simplification of lines and areas, in pixels; 0 keeps every vertex. */
  tolerance?: number;
  /** How far beside a feature a press still counts, in pixels on every side. */
  hitbox?: number;
  /** Called with the pressed feature nearest to the finger. */
  onPress?: (feature: Feature) => void;
  /** Its layers, lowest first. */
  children?: ReactNode;
};

export type AnimatedGeoJsonSourceProps = Omit<MapSourceProps, 'ref' | 'data' | 'moving'> & {
  /** While true, `compute` gives the data; while false, `idleData` is shown. */
  active: boolean;
  /**
   * What to show at this time (ms since the epoch). Null ends the animation: `idleData` is shown until
   * `restartKey` changes. The newest function is called, so it may be made anew with every drawing.
   */
  compute: (now: number) => FeatureCollection | null;
  idleData: FeatureCollection;
  /** For endless loops of slow motion: fewer frames. */
  calm?: boolean;
  /** A new value starts the animation again. */
  restartKey?: number | string;
};

type WithoutSource<Layer> = Layer extends LayerSpecification
  ? Omit<Layer, 'source' | 'source-layer' | 'metadata'>
  : never;

/**
 * A layer in the published style format. Constant `paint`, `layout` and `filter` objects are cheapest:
 * only what is a new object is compared.
 */
export type MapLayerProps = WithoutSource<
  Extract<LayerSpecification, { type: 'circle' | 'fill' | 'line' | 'symbol' }>
>;
export type MapFilter = FilterSpecification;

export type MapMarkerProps = {
  id: string;
  /** Under the middle of the view. */
  place: MapLngLat;
  /** Only to be looked at: presses on it reach the map. */
  pressThrough?: boolean;
  /** Touches reach only the marker itself: a `Pressable` inside it gets none. */
  onPress?: () => void;
  children: ReactElement;
};

type ScreenPlace = { x: number; y: number };
export type MovedViewHandle = { moveTo(place: ScreenPlace): void };
export type MovedViewProps = {
  ref?: Ref<MovedViewHandle>;
  /** Where it is until it is moved. */
  from: ScreenPlace;
  /** While it is not, presses go through it. */
  visible: boolean;
  fadeMs: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export type MapImage = number | { uri: string; scale: number };
/** Pictures by the names that layers call them. A picture never changes under its name. */
export type MapImagesProps = { images: Record<string, MapImage> };

export type GlyphSet = 'ionicons' | 'materialCommunity';
/** Draws a glyph of an icon font as a map picture; null when the phone cannot. */
export type GlyphImage = (
  set: GlyphSet,
  glyph: string,
  size: number,
  color: string,
) => Promise<MapImage | null>;
