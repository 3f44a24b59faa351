import type { AppLang } from '@/i18n/language';
import { config } from '@/platform/config';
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

/** Without tiles in the settings, the page's own server may offer some. */
function resolve(pageTiles: string | undefined): ResolvedMapStyle {
  const { mapStyleDebugUrl, mapTilesUrl, mapGlyphsUrl, mapFontStack } = config;
  if (mapStyleDebugUrl) {
    return { mapStyle: mapStyleDebugUrl, hasAnchors: false, countFont: mapFontStack };
  }
  // Where the tiles come from the page's own server there may be no internet to fetch glyphs from.
  const glyphsUrl = mapGlyphsUrl ?? (pageTiles ? null : undefined);
  return {
    mapStyle: buildMapStyle({ tilesUrl: mapTilesUrl ?? pageTiles, glyphsUrl }),
    hasAnchors: true,
    countFont: glyphsUrl === null ? ownFonts.bold : mapFontStack,
  };
}

/** By the address of the page's own tiles. */
const resolved = new Map<string | undefined, ResolvedMapStyle>();

/** The settings' style, or the app's own. Each is made once: another one makes the map load anew. */
export function resolveMapStyle(lang: AppLang): ResolvedMapStyle {
  const { mapStyleDebugUrl, mapTilesUrl } = config;
  const pageTiles = mapStyleDebugUrl || mapTilesUrl ? undefined : pageTilesUrl(lang);
  const known = resolved.get(pageTiles);
  if (known) return known;
  const made = resolve(pageTiles);
  resolved.set(pageTiles, made);
  return made;
}
