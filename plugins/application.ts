import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withAndroidStyles } from 'expo/config-plugins';

/**
 * Sets attributes of `<application>` in the Android manifest. `addresses` are the URLs that the app
 * requests.
 */
export const withApplication = (config: ExpoConfig, addresses: string[]): ExpoConfig =>
  withAndroidManifest(config, (project) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    // Android blocks `http:` requests of a release unless the manifest allows them.
    const isPlain = addresses.some((address) => address.startsWith('http:'));
    app.$['android:usesCleartextTraffic'] = isPlain ? 'true' : 'false';
    // From Android 16 on, large screens ignore an app's fixed orientation unless it is a game.
    Object.assign(app.$, { 'android:appCategory': 'game' });
    return project;
  });

/**
 * Background colour of the native map for its first frames. The library's default is almost white.
 */
export const withMapBackground = (config: ExpoConfig): ExpoConfig =>
  withAndroidStyles(config, (project) => {
    project.modResults = AndroidConfig.Styles.assignStylesValue(project.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'maplibre_foregroundLoadColor',
      value: config.backgroundColor ?? '',
    });
    return project;
  });
