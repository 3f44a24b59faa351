import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAndroidStyles,
  withMainActivity,
  withMainApplication,
} from 'expo/config-plugins';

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

const startDark = `    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_YES
    )`;

/**
 * Turns on the dark mode before the window is created. Expo does so only after React Native has
 * coloured the navigation bar: on a phone in light mode, its buttons would be on a white strip.
 */
export const withDarkStart = (config: ExpoConfig): ExpoConfig =>
  withMainApplication(config, (project) => {
    project.modResults.contents = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      newSrc: startDark,
      tag: 'dark-start',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '    //',
    }).contents;
    return project;
  });

const forgetFirstStart = `    if (
      savedInstanceState != null ||
        intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    ) {
      intent = android.content.Intent()
    }`;

const keepNewLink = `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }`;

/**
 * When the player returns to an app that Android has closed, Android starts it with the intent of
 * its first start. A link that opened the app then would be opened again each time.
 *
 * A new link can arrive while Android recreates the activity, when no screen listens. The router
 * then reads it from the activity's intent, which React Native does not update.
 */
export const withLinksOpenedOnce = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (project) => {
    project.modResults.contents = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      newSrc: keepNewLink,
      tag: 'new-link',
      anchor: /override fun onCreate\(/,
      offset: 0,
      comment: '  //',
    }).contents;
    project.modResults.contents = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      newSrc: forgetFirstStart,
      tag: 'links-opened-once',
      anchor: /super\.onCreate\(null\)/,
      offset: 0,
      comment: '    //',
    }).contents;
    return project;
  });
