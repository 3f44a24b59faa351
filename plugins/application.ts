import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withAndroidStyles } from 'expo/config-plugins';

/** What Android is told of the app as a whole. `addresses` are those that it asks. */
export const withApplication = (config: ExpoConfig, addresses: string[]): ExpoConfig =>
  withAndroidManifest(config, (project) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    // A release reaches addresses that begin with "http:" only when it asks for them.
    const isPlain = addresses.some((address) => address.startsWith('http:'));
    app.$['android:usesCleartextTraffic'] = isPlain ? 'true' : 'false';
    // From Android 16 on, large screens turn every app on its side but games.
    Object.assign(app.$, { 'android:appCategory': 'game' });
    return project;
  });

/** Colours the native map until its third frame. The library's default is almost white. */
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
