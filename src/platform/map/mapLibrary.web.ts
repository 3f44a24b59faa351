export type MapLibrary = typeof import('maplibre-gl');

/** The finished library and its worker lie beside the app's own bundle, which stays small. */
const address = '/maplibre/maplibre-gl.mjs';
let library: Promise<MapLibrary> | undefined;

export function loadMapLibrary(): Promise<MapLibrary> {
  library ??= (import(/* @metro-ignore */ address) as Promise<MapLibrary>).catch((error) => {
    library = undefined;
    throw error;
  });
  return library;
}
