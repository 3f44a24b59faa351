import { config } from '@/api/config';
import type { MapStyle } from '@/platform/map/mapTypes';
import { pageTilesUrl } from '@/platform/map/pageTiles';
import { buildMapStyle } from './baseStyle';

export type ResolvedMapStyle = {
  mapStyle: MapStyle;
  /** Whether the style marks where ground signs belong. */
  hasAnchors: boolean;
};

function resolve(): ResolvedMapStyle {
  const { mapStyleDebugUrl, mapTilesUrl, mapGlyphsUrl } = config;
  if (mapStyleDebugUrl) return { mapStyle: mapStyleDebugUrl, hasAnchors: false };
  const ownTiles = mapTilesUrl ? undefined : pageTilesUrl();
  // Where the tiles come from the page's own server there may be no internet to fetch glyphs from.
  const glyphsUrl = mapGlyphsUrl ?? (ownTiles ? null : undefined);
  const mapStyle = buildMapStyle({ tilesUrl: mapTilesUrl ?? ownTiles, glyphsUrl });
  return { mapStyle, hasAnchors: true };
}

let resolved: ResolvedMapStyle | null = null;

/** The settings' style, or the app's own; made once. */
export function resolveMapStyle(): ResolvedMapStyle {
  resolved ??= resolve();
  return resolved;
}
