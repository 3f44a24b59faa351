import Constants from 'expo-constants';
import { fieldsOf } from '@/contract/fieldsOf';

/** A setting built into the app; empty when the build leaves it out. `.env.example` explains them. */
function setting(name: string): string {
  const value = fieldsOf(Constants.expoConfig?.extra)[name];
  return typeof value === 'string' ? value.trim() : '';
}

/** In its normal form, or nothing when it is no web address. */
function webAddress(text: string): string | undefined {
  if (!/^https?:\/\//i.test(text)) return undefined;
  try {
    return new URL(text).href;
  } catch {
    return undefined;
  }
}

/** Left as written, since its placeholders must survive. */
const addressTemplate = (text: string) => (/^https?:\/\/[^\s]+$/i.test(text) ? text : undefined);

export const config = {
  /** The game server without "/v1" and without a closing slash. Empty in a browser: the page's own server. */
  apiUrl: setting('apiUrl').replace(/\/+$/, '').replace(/\/v1$/i, ''),

  /** Shown as it is, in place of the app's own map style. */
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
  /** Text to replace in the address of every map request. */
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

  /** In a browser: "map" shows the phone's own map tab, anything else the list of points. */
  webMapTab: setting('webMapTab'),

  googleWebClientId: setting('googleWebClientId'),
  googleAndroidClientId: setting('googleAndroidClientId'),
  /** "site" or "play"; anything else turns the self-update off. */
  updateChannel: setting('updateChannel'),
  /** Where the download site says what its newest package is. */
  siteManifestUrl: setting('siteManifestUrl'),
  pushProjectId: setting('pushProjectId'),
};
