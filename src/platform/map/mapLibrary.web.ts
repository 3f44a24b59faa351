import { untilLoaded } from './untilLoaded.web';

export type MapLibrary = typeof import('maplibre-gl');

/** The finished library and its worker lie beside the app's own bundle, which stays small. */
const address = '/maplibre/maplibre-gl.mjs';
let library: Promise<MapLibrary> | undefined;

export function loadMapLibrary(): Promise<MapLibrary> {
  library ??= untilLoaded(() => import(/* @metro-ignore */ address));
  return library;
}
