import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';

/** Android refuses addresses that begin with "http:" in a release, unless the app asks for them. */
export const withPlainHttp = (config: ExpoConfig, addresses: string[]): ExpoConfig =>
  withAndroidManifest(config, (project) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const isPlain = addresses.some((address) => address.startsWith('http:'));
    app.$['android:usesCleartextTraffic'] = isPlain ? 'true' : 'false';
    return project;
  });
