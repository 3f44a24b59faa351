import Constants from 'expo-constants';
import { asObject } from '@/contract/asObject';

/** A setting of this build, "" if it is missing. `.env.example` explains them. */
function setting(name: string): string {
  const value = asObject(Constants.expoConfig?.extra)[name];
  return typeof value === 'string' ? value.trim() : '';
}

/** The normalized URL, or undefined if it is not a web URL. */
function webAddress(text: string): string | undefined {
  if (!/^https?:\/\//i.test(text)) return undefined;
  try {
    return new URL(text).href;
  } catch {
    return undefined;
  }
}

/** Not normalized, because that would escape the placeholders. */
const addressTemplate = (text: string) => (/^https?:\/\/[^\s]+$/i.test(text) ? text : undefined);

export const config = {
  /**
   * URL of the game server, without "/v1" and a trailing slash. Empty in a browser: the server of
   * the page.
   */
  apiUrl: setting('apiUrl').replace(/\/+$/, '').replace(/\/v1$/i, ''),

  /** Replaces the app's own map style. */
  get mapStyleDebugUrl() {
    return webAddress(setting('mapStyleUrl')) ?? null;
  },
  get mapTilesUrl() {
    return webAddress(setting('mapTilesUrl'));
  },
  get mapGlyphsUrl() {
    return addressTemplate(setting('mapGlyphsUrl'));
  },
  get mapFontStack() {
    return [setting('mapFont') || 'Noto Sans Regular'];
  },
  /** Text to replace in the URL of every map request. */
  get mapUrlRewrite() {
    const from = setting('mapUrlRewriteFrom');
    const to = setting('mapUrlRewriteTo');
    return from && to ? { from, to } : null;
  },

  get weatherSiteUrl() {
    return webAddress(setting('weatherSiteUrl')) ?? 'https://open-meteo.com/';
  },

  /** The game's public web site, for friends who do not play yet. */
  siteUrl: setting('siteUrl'),

  /** Only in a browser: "map" shows the map tab as on a phone, anything else the list of points. */
  webMapTab: setting('webMapTab'),

  googleWebClientId: setting('googleWebClientId'),
  googleAndroidClientId: setting('googleAndroidClientId'),
  /** "site" or "play"; anything else disables the self-update. */
  updateChannel: setting('updateChannel'),
  /** URL of the file in which the download site describes its newest package. */
  siteManifestUrl: setting('siteManifestUrl'),
  pushProjectId: setting('pushProjectId'),
};
