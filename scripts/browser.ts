import { existsSync } from 'node:fs';
import { mkdir, mkdtemp, readFile, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium as playwright } from '@playwright/test';
import chromium from '@sparticuz/chromium';
import { stop } from './run.ts';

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

/** Where browsers of Chromium's kind are installed. */
const installed: Partial<Record<NodeJS.Platform, string[]>> = {
  darwin: ['Google Chrome', 'Microsoft Edge', 'Chromium'].map(
    (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
  ),
  win32: ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'].flatMap(
    (program) =>
      ['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].map((folder) =>
        join(process.env[folder] ?? '', program),
      ),
  ),
  linux: ['google-chrome', 'microsoft-edge', 'chromium'].map((name) => `/usr/bin/${name}`),
};

/**
 * The path of the browser that CHROMIUM_PATH names. Without it, Linux on x64 uses the browser inside a
 * dependency, and every other system an installed one or the one that Playwright has downloaded.
 */
export async function browserPath(): Promise<string> {
  const named = process.env.CHROMIUM_PATH;
  if (named) {
    return existsSync(named) ? named : stop(`CHROMIUM_PATH names ${named}, which does not exist.`);
  }
  if (process.platform === 'linux' && process.arch === 'x64') return unpackedBrowser();
  const found = [...(installed[process.platform] ?? []), playwright.executablePath()].find((path) =>
    existsSync(path),
  );
  return (
    found ?? stop('No browser found: install Chrome, or run "npx playwright install chromium".')
  );
}

/**
 * The dependency unpacks into the temporary folder, and trusts any file that is already there. So each run
 * unpacks into a new folder and renames it when it is complete: no run starts half a browser.
 */
async function unpackedBrowser(): Promise<string> {
  const about = new URL('../node_modules/@sparticuz/chromium/package.json', import.meta.url);
  const { version } = JSON.parse(await readFile(about, 'utf8')) as { version: string };
  const dist = fileURLToPath(new URL('../dist', import.meta.url));
  const folder = join(dist, `chromium-${version}`);
  const program = join(folder, 'chromium');
  if (existsSync(program)) return program;

  const { TMPDIR } = process.env;
  await mkdir(dist, { recursive: true });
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
