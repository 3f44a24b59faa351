import type { AppLang } from '@/i18n/language';
import { config } from '@/platform/config';
import type { MapStyle } from '@/platform/map/mapTypes';
import { pageTilesUrl } from '@/platform/map/pageTiles';
import { buildMapStyle, ownFonts } from './baseStyle';

export type ResolvedMapStyle = {
  mapStyle: MapStyle;
  /** True if the style has the anchor layers for ground signs. */
  hasAnchors: boolean;
  countFont: string[];
};

/** Uses the tiles of the page's own server if the settings name none. */
function resolve(pageTiles: string | undefined): ResolvedMapStyle {
  const { mapStyleDebugUrl, mapTilesUrl, mapGlyphsUrl, mapFontStack } = config;
  if (mapStyleDebugUrl) {
    return { mapStyle: mapStyleDebugUrl, hasAnchors: false, countFont: mapFontStack };
  }
  // A page that serves its own tiles may run without internet, so it must not fetch glyphs.
  const glyphsUrl = mapGlyphsUrl ?? (pageTiles ? null : undefined);
  return {
    mapStyle: buildMapStyle({ tilesUrl: mapTilesUrl ?? pageTiles, glyphsUrl }),
    hasAnchors: true,
    countFont: glyphsUrl === null ? ownFonts.bold : mapFontStack,
  };
}

/** By the URL of the page's own tiles. */
const resolved = new Map<string | undefined, ResolvedMapStyle>();

/**
 * The style from the settings, or the app's own. Cached, because a new object makes the map reload
 * its style.
 */
export function resolveMapStyle(lang: AppLang): ResolvedMapStyle {
  const { mapStyleDebugUrl, mapTilesUrl } = config;
  const pageTiles = mapStyleDebugUrl || mapTilesUrl ? undefined : pageTilesUrl(lang);
  const known = resolved.get(pageTiles);
  if (known) return known;
  const made = resolve(pageTiles);
  resolved.set(pageTiles, made);
  return made;
}
