import type { ConfigContext, ExpoConfig } from 'expo/config';
import {
  withApplication,
  withDarkStart,
  withLinksOpenedOnce,
  withMapBackground,
} from './plugins/application.ts';
import { withReleaseSigning } from './plugins/releaseSigning.ts';

/** Build settings come from environment variables, which `.env.example` explains. */
const setting = (name: string): string => process.env[name]?.trim() ?? '';

const androidPackage = setting('ANDROID_PACKAGE') || 'com.yothkelva.scanner';
const webHost = setting('WEB_HOST') || 'yothkelva.example';

/** Invite and gift links open the app instead of the web site. */
const webLinks = ['/i/', '/g/'].map((pathPrefix) => ({
  scheme: 'https',
  host: webHost,
  pathPrefix,
}));

const manrope = '@expo-google-fonts/manrope';
const icons = '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts';

/**
 * Fonts that are available before the app's JavaScript runs: three weights under the names that
 * text styles use, and the icon font under its library's name.
 */
const fonts = [
  { fontFamily: 'Manrope-Medium', path: `${manrope}/500Medium/Manrope_500Medium.ttf`, weight: 500 },
  { fontFamily: 'Manrope-Bold', path: `${manrope}/700Bold/Manrope_700Bold.ttf`, weight: 700 },
  {
    fontFamily: 'Manrope-ExtraBold',
    path: `${manrope}/800ExtraBold/Manrope_800ExtraBold.ttf`,
    weight: 800,
  },
  { fontFamily: 'ionicons', path: `${icons}/Ionicons.ttf`, weight: 400 },
].map(({ fontFamily, path, weight }) => ({
  fontFamily,
  fontDefinitions: [{ path: `./node_modules/${path}`, weight }],
}));

const app = (config: Partial<ExpoConfig>): ExpoConfig => ({
  ...config,
  name: 'Yoth Kelva',
  slug: 'yoth-kelva',
  version: '1.0.0',
  scheme: 'yothkelva',
  orientation: 'portrait',
  userInterfaceStyle: 'dark',
  backgroundColor: '#14100c',
  icon: './assets/images/icon.png',
  platforms: ['android', 'web'],
  android: {
    package: androidPackage,
    versionCode: Number(setting('VERSION_CODE')) || 1,
    googleServicesFile: setting('GOOGLE_SERVICES_FILE') || undefined,
    adaptiveIcon: {
      foregroundImage: './assets/images/icon-foreground.png',
      monochromeImage: './assets/images/icon-monochrome.png',
      backgroundColor: '#14100c',
    },
    permissions: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'POST_NOTIFICATIONS',
      'VIBRATE',
      // Only for an app that updates itself: Google Play rejects other apps with this permission.
      ...(setting('UPDATE_CHANNEL') === 'site' ? ['REQUEST_INSTALL_PACKAGES'] : []),
    ],
    // Permissions that libraries add, but the app never uses.
    blockedPermissions: [
      'FOREGROUND_SERVICE',
      'READ_EXTERNAL_STORAGE',
      'SYSTEM_ALERT_WINDOW',
      'WRITE_EXTERNAL_STORAGE',
    ].map((name) => `android.permission.${name}`),
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: webLinks,
      },
    ],
  },
  web: {
    bundler: 'metro',
    output: 'single',
    name: 'Yoth Kelva',
    themeColor: '#14100c',
    backgroundColor: '#14100c',
    favicon: './assets/images/favicon.png',
  },
  plugins: [
    [
      'expo-router',
      {
        root: setting('ROUTES_ROOT') || './src/routes',
        sitemap: false,
        // Loads all screens at the start. A screen that is fetched when it opens would stay blank
        // without a network.
        asyncRoutes: false,
      },
    ],
    [
      'expo-splash-screen',
      { backgroundColor: '#14100c', image: './assets/images/splash.png', imageWidth: 160 },
    ],
    ['expo-location', { isAndroidBackgroundLocationEnabled: false }],
    ['expo-notifications', { icon: './assets/images/notification.png', color: '#6ff2c4' }],
    ['expo-font', { android: { fonts } }],
    'expo-secure-store',
    'expo-system-ui',
    // All languages of the game run from left to right, whatever the device language is.
    ['expo-localization', { supportsRTL: false }],
    '@maplibre/maplibre-react-native',
  ],
  extra: {
    apiUrl: setting('API_URL'),
    androidPackage,
    mapStyleUrl: setting('MAP_STYLE_URL'),
    mapTilesUrl: setting('MAP_TILES_URL'),
    mapGlyphsUrl: setting('MAP_GLYPHS_URL'),
    mapFont: setting('MAP_FONT'),
    mapUrlRewriteFrom: setting('MAP_URL_REWRITE_FROM'),
    mapUrlRewriteTo: setting('MAP_URL_REWRITE_TO'),
    weatherSiteUrl: setting('WEATHER_SITE_URL'),
    siteUrl: `https://${webHost}`,
    googleWebClientId: setting('GOOGLE_WEB_CLIENT_ID'),
    googleAndroidClientId: setting('GOOGLE_ANDROID_CLIENT_ID'),
    updateChannel: setting('UPDATE_CHANNEL'),
    siteManifestUrl: setting('SITE_MANIFEST_URL') || `https://${webHost}/downloads/latest.json`,
    pushProjectId: setting('PUSH_PROJECT_ID'),
    /**
     * The map tab in the browser: "list" for a plain list of points, "map" for the phone's own map.
     */
    webMapTab: setting('WEB_MAP_TAB') || 'list',
  },
});

const addresses = [
  'API_URL',
  'MAP_STYLE_URL',
  'MAP_TILES_URL',
  'MAP_GLYPHS_URL',
  'MAP_URL_REWRITE_TO',
].map(setting);

export default ({ config }: ConfigContext): ExpoConfig =>
  withReleaseSigning(
    withDarkStart(withLinksOpenedOnce(withMapBackground(withApplication(app(config), addresses)))),
  );
