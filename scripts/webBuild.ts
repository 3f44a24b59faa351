import { createHash } from 'node:crypto';
import { existsSync, rmSync } from 'node:fs';
import { mkdir, mkdtemp, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { checkBundledFiles } from './bundledFiles.ts';
import { run } from './run.ts';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** All sources of the browser build. Changes to other files need no new build. */
const sources = [
  '.env',
  '.env.local',
  'src',
  'assets',
  'public',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'tsconfig.json',
];

/** The build creates these folders from dependencies, which the lock file already covers. */
const madeByBuild = ['maplibre', 'fonts'].map((folder) => join('public', folder));

async function addToHash(hash: ReturnType<typeof createHash>, path: string): Promise<void> {
  const full = join(root, path);
  if (!existsSync(full) || madeByBuild.includes(path)) return;
  if ((await stat(full)).isDirectory()) {
    for (const name of (await readdir(full)).sort()) await addToHash(hash, join(path, name));
    return;
  }
  if (/\.test\.tsx?$/.test(path)) return;
  hash.update(path).update(await readFile(full));
}

/** Build settings from the environment. `.env.example` lists all of them. */
async function settingsAround(): Promise<Record<string, string | undefined>> {
  const example = await readFile(join(root, '.env.example'), 'utf8');
  const names = Array.from(example.matchAll(/^([A-Z_]+)=/gm), ([, name = '']) => name);
  return Object.fromEntries(names.map((name) => [name, process.env[name]]));
}

const madeOf = (folder: string) => readFile(join(folder, '.made-of'), 'utf8').catch(() => null);

/**
 * Returns the folder of a browser build, `dist/<name>`. Builds only if sources or settings have
 * changed. `settings` are environment variables of the build, such as `WEB_MAP_TAB`.
 */
export async function webBuild(name: string, settings: Record<string, string>): Promise<string> {
  const folder = join(root, 'dist', name);
  const hash = createHash('sha256');
  hash.update(JSON.stringify({ ...(await settingsAround()), ...settings }));
  const routes = settings.ROUTES_ROOT ? [settings.ROUTES_ROOT] : [];
  for (const path of [...sources, ...routes]) await addToHash(hash, path);
  const wanted = hash.digest('hex');
  if ((await madeOf(folder)) === wanted) return folder;

  const firstTime = existsSync(folder) ? '' : ' This takes about a minute the first time.';
  console.log(`Building the app for the browser (${name})…${firstTime}`);
  await mkdir(join(root, 'dist'), { recursive: true });
  const fresh = await mkdtemp(`${folder}.new-`);
  const interrupt = () => {
    rmSync(fresh, { recursive: true, force: true });
    process.exit(130);
  };
  process.once('SIGINT', interrupt);
  try {
    const args = ['export', '-p', 'web', '--source-maps', '--output-dir', fresh];
    await run('expo', args, { quiet: true, env: settings });
    if (routes.length === 0) await checkBundledFiles(fresh);
    await writeFile(join(fresh, '.made-of'), wanted);
    await rm(folder, { recursive: true, force: true });
    await rename(fresh, folder);
  } catch (error) {
    await rm(fresh, { recursive: true, force: true });
    // A parallel run may have made the same build in the meantime.
    if ((await madeOf(folder)) !== wanted) throw error;
  } finally {
    process.off('SIGINT', interrupt);
  }
  return folder;
}

/** The game as on a phone, with the server on the same port. */
export const gameSettings = {
  API_URL: '',
  WEB_MAP_TAB: 'map',
  UPDATE_CHANNEL: 'site',
  PUSH_PROJECT_ID: 'local',
};

/** For `npm start` and the browser tests. */
export const gameBuild = () => webBuild('play', gameSettings);

/** A plain web build: the map tab shows the list of points. */
export const plainBuild = () => webBuild('plain', { API_URL: '', WEB_MAP_TAB: 'list' });

/** The showcase: pages that show single screens and components. */
export const showcaseBuild = () =>
  webBuild('showcase', { API_URL: '', WEB_MAP_TAB: 'list', ROUTES_ROOT: './src/dev/showcase' });
