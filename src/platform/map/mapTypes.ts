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
  /** Corners of the visible part. In browsers they are computed when read. */
  readonly bounds: MapBounds;
};

/** One camera movement. Omitted values stay unchanged. */
export type MapMove = {
  center?: MapLngLat;
  /** Fits this area into the view. Takes precedence over `center`. */
  bounds?: MapBounds;
  zoom?: number;
  bearing?: number;
  pitch?: number;
  /** Keeps the centre or the area within this part of the view, only for this movement. */
  padding?: MapPadding;
  durationMs: number;
  /** "fly" zooms out on long distances. */
  easing?: 'ease' | 'fly';
};

export type MapHandle = {
  /** Never throws. Has no effect until the map is ready. */
  move(move: MapMove): void;
  /** The position of a place in pixels from the map's top left corner; null on failure. */
  project(place: MapLngLat): Promise<[x: number, y: number] | null>;
  getView(): Promise<MapView | null>;
};

/** The order of the sources' layers, lowest first, regardless of when they are mounted. */
export type MapDrawOrder = readonly { source: string; ground?: boolean }[];

export type MapCanvasProps = {
  ref?: Ref<MapHandle>;
  mapStyle: MapStyle;
  /** Cannot change after the map has mounted. */
  drawOrder: MapDrawOrder;
  /**
   * The layer of the style below which layers of `ground` sources are inserted. Without it, they
   * are on top like all others.
   */
  groundAnchor?: string;
  initialView?: { center: MapLngLat; zoom: number };
  minZoom?: number;
  maxZoom?: number;
  /** Replaces this text in the URL of every request of the map. */
  urlRewrite?: { from: string; to: string } | null;
  /** Something covers the whole map, so its animations pause. */
  covered?: boolean;
  /** Shown instead of the map in a browser without WebGL. Phones always have a map. */
  fallback?: ReactNode;
  /** The map's children are unmounted until the new style has loaded. */
  onStyleLoading?: () => void;
  onStyleLoaded?: () => void;
  /** Called for every frame of a gesture or an animation. */
  onViewChange?: (view: MapView) => void;
  /** Called at the end of a gesture or an animation. */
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
  /** The data can change in every frame, so the map prepares it with less detail. */
  moving?: boolean;
  /** How far lines and areas extend beyond the edge of a tile, in 512ths of its size. */
  buffer?: number;
  /**
   * Simplification of lines and areas, in pixels; 0 keeps every vertex. Without it, a circle in a
   * `moving` source has visible corners on phones.
   */
  tolerance?: number;
  /** Extends the touch area of each feature by this many pixels on every side. */
  hitbox?: number;
  /** Called with the pressed feature nearest to the finger. */
  onPress?: (feature: Feature) => void;
  /** Lowest first. */
  layers: readonly MapLayerProps[];
};

export type AnimatedGeoJsonSourceProps = Omit<MapSourceProps, 'ref' | 'data' | 'moving'> & {
  /** While true, `compute` returns the data; while false, `idleData` is shown. */
  active: boolean;
  /**
   * Returns the data for this monotonic time in milliseconds. Null ends the animation: `idleData`
   * is shown until `restartKey` changes. Does not need to be memoized.
   */
  compute: (now: number) => FeatureCollection | null;
  idleData?: FeatureCollection;
  /** Renders fewer frames, for slow endless animations. */
  calm?: boolean;
  restartKey?: number | string;
};

type WithoutSource<Layer> = Layer extends LayerSpecification
  ? Omit<Layer, 'source' | 'source-layer' | 'metadata'>
  : never;

/**
 * A layer in the MapLibre style format. Keep `paint`, `layout` and `filter` objects constant: only
 * new objects are compared.
 */
export type MapLayerProps = WithoutSource<
  Extract<LayerSpecification, { type: 'circle' | 'fill' | 'line' | 'symbol' }>
>;
export type MapFilter = FilterSpecification;

export type MapMarkerProps = {
  id: string;
  /** The position of the centre of the view. */
  place: MapLngLat;
  /** Presses go through the marker to the map. */
  pressThrough?: boolean;
  /** Only the marker itself receives touches, not a `Pressable` inside it. */
  onPress?: () => void;
  children: ReactElement;
};

type ScreenPlace = { x: number; y: number };
export type MovedViewHandle = { moveTo(place: ScreenPlace): void };
export type MovedViewProps = {
  ref?: Ref<MovedViewHandle>;
  /** The initial position. */
  from: ScreenPlace;
  /** While false, presses go through the view. */
  visible: boolean;
  fadeMs: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export type MapImage = number | { uri: string; scale: number };
/** Images by the names that layers use. The image of a name must never change. */
export type MapImagesProps = { images: Record<string, MapImage> };

/** Renders a glyph of an icon font as a map image; null if that is impossible. */
export type GlyphImage = (
  set: 'ionicons' | 'materialCommunity',
  glyph: string,
  size: number,
  color: string,
) => Promise<MapImage | null>;
