import { type ExecFileSyncOptions, execFileSync, spawnSync } from 'node:child_process';
import {
  cpSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve, sep } from 'node:path';
import { colors } from '../src/tokens/palette';

const root = resolve(__dirname, '..');
/**
 * Runs an Expo command by its script file. Windows cannot start the links in `node_modules/.bin`.
 */
const expo = (script: string, args: string[], options: ExecFileSyncOptions = {}) =>
  execFileSync(process.execPath, [join(root, 'node_modules/expo/bin', script), ...args], {
    cwd: root,
    ...options,
  }).toString();
/** Keeps this machine's own settings out of the tests. */
const { PATH, HOME } = process.env;
const plainEnv = { PATH, HOME, NODE_ENV: 'production', EXPO_NO_DOTENV: '1' } as const;

type Project = { sourceDir: string; modules: { classifier: string }[]; packages: string[] };
const linked: Project[] = JSON.parse(
  expo('autolinking', ['resolve', '-p', 'android', '--json']),
).modules.flatMap(({ projects }: { projects: Project[] }) => projects);

test.each(readdirSync(join(root, 'modules')))('the Android build finds modules/%s', (folder) => {
  const project = linked.find(
    ({ sourceDir }) => sourceDir === join(root, 'modules', folder, 'android'),
  );
  const sources = project?.modules.map(({ classifier }) =>
    join(project.sourceDir, 'src/main/java', `${classifier.replaceAll('.', '/')}.kt`),
  );
  expect(sources).not.toHaveLength(0);
  expect(sources?.filter((file) => !existsSync(file))).toEqual([]);
  const packages = readdirSync(join(project!.sourceDir, 'src/main/java'), { recursive: true })
    .map((file) => `${file}`.replaceAll(sep, '.'))
    .filter((file) => file.endsWith('Package.kt'));
  expect(project?.packages.map((name) => `${name}.kt`)).toEqual(packages);
  // Git ignores this file, so it exists only on this machine.
  const ignored = spawnSync('git', ['check-ignore', ...(sources ?? [])], { encoding: 'utf8' });
  expect(ignored.stdout).toBe('');
});

describe('the generated Android project', () => {
  const scratch = mkdtempSync(join(tmpdir(), 'android-'));
  const read = (file: string) => readFileSync(join(scratch, 'android', file), 'utf8');
  const settings = {
    API_URL: 'http://192.0.2.1:8080',
    ANDROID_PACKAGE: 'test.scanner',
    VERSION_CODE: '7',
    GOOGLE_SERVICES_FILE: './services.json',
  };

  beforeAll(() => {
    for (const part of ['app.config.ts', 'package.json', 'assets', 'plugins', 'modules']) {
      cpSync(join(root, part), join(scratch, part), { recursive: true });
    }
    for (const part of ['node_modules', 'src', 'server']) {
      // On Windows, any user may create junctions, but not links.
      symlinkSync(join(root, part), join(scratch, part), 'junction');
    }
    writeFileSync(join(scratch, 'services.json'), '{}');
    const env = { ...plainEnv, ...settings, CI: '1' };
    // Run it twice: `npm run android` updates the existing project before each build.
    for (const _ of [1, 2]) {
      const args = ['prebuild', '-p', 'android', '--no-install', '--no-clean'];
      expo('cli', args, { cwd: scratch, env });
    }
  }, 300_000);
  afterAll(() => rmSync(scratch, { recursive: true, force: true }));

  test('signs a release with the configured key, never with the public debug key', () => {
    const gradle = read('app/build.gradle');
    const release = gradle.slice(gradle.indexOf('buildTypes {')).match(/release \{[^}]*\}/)?.[0];
    expect(release).toContain('signingConfig signingConfigs.release');
    expect(release).not.toContain('signingConfigs.debug');
    expect(gradle.match(/plugins\/signingKey\.js/g)).toHaveLength(1);
  });

  test('applies the other settings', () => {
    expect(read('app/build.gradle')).toMatch(/applicationId 'test\.scanner'[^}]*versionCode 7\n/);
    expect(read('app/build.gradle')).toContain("apply plugin: 'com.google.gms.google-services'");
    expect(read('app/google-services.json')).toBe('{}');
    expect(read('app/src/main/AndroidManifest.xml')).toContain('usesCleartextTraffic="true"');
  });

  test('forgets the link that once opened the app when Android starts it again, but keeps a new one', () => {
    const activity = read('app/src/main/java/test/scanner/MainActivity.kt');
    expect(activity.match(/\bintent = .*\n\s*\}\n.*\n\s*super\.onCreate\(null\)/g)).toHaveLength(1);
    expect(activity.match(/setIntent\(intent\)\n\s*super\.onNewIntent/g)).toHaveLength(1);
  });

  test('is dark before its window is created, also on a phone in light mode', () => {
    const start = read('app/src/main/java/test/scanner/MainApplication.kt');
    expect(start.match(/\n {4}super\.onCreate\(\)[^}]*MODE_NIGHT_YES/g)).toHaveLength(1);
  });

  test('shows a dark map background from the first frame', () => {
    const theme = read('app/src/main/res/values/styles.xml').match(
      /<style name="AppTheme"[\s\S]*?<\/style>/,
    )?.[0];
    expect(theme).toContain(`<item name="maplibre_foregroundLoadColor">${colors.bg}</item>`);
  });

  test('requests the permissions that the game needs, and none that a library adds', () => {
    const wanted = new Set<string>();
    const removed = new Set<string>();
    const manifests = linked.map(({ sourceDir }) =>
      join(sourceDir, 'src/main/AndroidManifest.xml'),
    );
    for (const file of [join(scratch, 'android/app/src/main/AndroidManifest.xml'), ...manifests]) {
      if (!existsSync(file)) continue;
      for (const [tag, name] of readFileSync(file, 'utf8').matchAll(
        /<uses-permission[^>]*permission\.(\w+)"[^>]*>/g,
      )) {
        (tag.includes('node="remove"') ? removed : wanted).add(name!);
      }
    }
    expect([...wanted].filter((name) => !removed.has(name)).sort()).toEqual([
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
      'ACCESS_WIFI_STATE',
      'INTERNET',
      'POST_NOTIFICATIONS',
      'RECEIVE_BOOT_COMPLETED',
      'VIBRATE',
    ]);
  });
});

const store = { ANDROID_KEYSTORE: 'package.json' };
const access = { ANDROID_KEYSTORE_PASSWORD: 'secret', ANDROID_KEY_ALIAS: 'upload' };

test.each([
  ['lists all missing settings', {}, /ANDROID_KEYSTORE, .*_PASSWORD, ANDROID_KEY_ALIAS/],
  ['names the one missing setting', access, /Set ANDROID_KEYSTORE:/],
  ['names a missing file', { ...access, ANDROID_KEYSTORE: 'no.p12' }, /no file .*no\.p12/],
  ['no message if nothing is missing', { ...access, ...store }, undefined],
])('the message about the signing key of a release: %s', (_what, settings, sentence) => {
  const env = { ...plainEnv, ...settings };
  const output = execFileSync(process.execPath, ['plugins/signingKey.js'], { cwd: root, env });
  const { problem } = JSON.parse(output.toString());
  if (sentence) expect(problem).toMatch(sentence);
  else expect(problem).toBeUndefined();
});
