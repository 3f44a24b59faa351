import { config } from '@/api/config';
import { useLocaleStore } from '@/i18n/localeStore';
import type { MapStyle } from '@/platform/map/mapTypes';
import { pageTilesUrl } from '@/platform/map/pageTiles';
import { buildMapStyle, ownFonts } from './baseStyle';

export type ResolvedMapStyle = {
  mapStyle: MapStyle;
  /** Whether the style marks where ground signs belong. */
  hasAnchors: boolean;
  /** For the numbers of the map's clusters. */
  countFont: string[];
};

function resolve(): ResolvedMapStyle {
  const { mapStyleDebugUrl, mapTilesUrl, mapGlyphsUrl, mapFontStack } = config;
  if (mapStyleDebugUrl) {
    return { mapStyle: mapStyleDebugUrl, hasAnchors: false, countFont: mapFontStack };
  }
  const ownTiles = mapTilesUrl ? undefined : pageTilesUrl(useLocaleStore.getState().lang);
  // Where the tiles come from the page's own server there may be no internet to fetch glyphs from.
  const glyphsUrl = mapGlyphsUrl ?? (ownTiles ? null : undefined);
  const mapStyle = buildMapStyle({ tilesUrl: mapTilesUrl ?? ownTiles, glyphsUrl });
  return {
    mapStyle,
    hasAnchors: true,
    countFont: glyphsUrl === null ? ownFonts.bold : mapFontStack,
  };
}

let resolved: ResolvedMapStyle | null = null;

/** The settings' style, or the app's own; made once. */
export function resolveMapStyle(): ResolvedMapStyle {
  resolved ??= resolve();
  return resolved;
}
