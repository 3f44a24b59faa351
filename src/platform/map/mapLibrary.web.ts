import { untilLoaded } from './untilLoaded.web';

export type MapLibrary = typeof import('maplibre-gl');

/** The library and its worker are files beside the app's bundle, which keeps the bundle small. */
const address = '/maplibre/maplibre-gl.mjs';
let library: Promise<MapLibrary> | undefined;

export function loadMapLibrary(): Promise<MapLibrary> {
  library ??= untilLoaded(() => import(/* @metro-ignore */ address));
  return library;
}
