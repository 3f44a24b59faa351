import { existsSync } from 'node:fs';
import { mkdtemp, readFile, rename, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import chromium from '@sparticuz/chromium';

const usualArgs = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--font-render-hinting=none',
];

/** WebGL without a graphics card, so that the map draws on any machine. */
export const browserArgs = [
  '--use-gl=angle',
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  ...usualArgs,
];

/** For whoever does not look at the map: to draw it there costs more than all else. */
export const argsWithoutMap = ['--disable-gpu', '--disable-3d-apis', ...usualArgs];

/** The browser named by CHROMIUM_PATH, else the one that ships inside a dependency. */
export async function browserPath(): Promise<string> {
  const named = process.env.CHROMIUM_PATH;
  return named && existsSync(named) ? named : unpackedBrowser();
}

/**
 * The dependency unpacks into the system's temporary folder and takes whatever lies there for whole.
 * So it unpacks into a new folder, which gets its name when it is done: runs side by side never start
 * half a browser, nor that of another version.
 */
async function unpackedBrowser(): Promise<string> {
  const about = new URL('../node_modules/@sparticuz/chromium/package.json', import.meta.url);
  const { version } = JSON.parse(await readFile(about, 'utf8')) as { version: string };
  const folder = join(tmpdir(), `chromium-${version}`);
  const program = join(folder, 'chromium');
  if (existsSync(program)) return program;

  const { TMPDIR } = process.env;
  const fresh = await mkdtemp(`${folder}-`);
  process.env.TMPDIR = fresh;
  try {
    await chromium.executablePath();
  } finally {
    if (TMPDIR === undefined) delete process.env.TMPDIR;
    else process.env.TMPDIR = TMPDIR;
  }
  // Another run may have been faster.
  await rename(fresh, folder).catch(() => rm(fresh, { recursive: true }));
  return program;
}
