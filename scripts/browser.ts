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

/** Renders WebGL without a graphics card, so that the map works on any machine. */
export const browserArgs = [
  '--use-gl=angle',
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  ...usualArgs,
];

/**
 * For tests that do not need the map: without a graphics card, rendering it costs more than
 * everything else.
 */
export const argsWithoutMap = ['--disable-gpu', '--disable-3d-apis', ...usualArgs];

/** Where Chromium-based browsers are usually installed. */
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
 * Path of the browser in CHROMIUM_PATH. Without it, Linux on x64 uses the browser inside a
 * dependency. Other systems use an installed one, or the one that Playwright downloaded.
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
 * The package reuses whatever it finds in the temporary folder, even a half-unpacked browser. So
 * unpack into a new folder and rename it when done: parallel runs cannot start a broken or outdated
 * one.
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
  // A parallel run may have created the folder first.
  await rename(fresh, folder).catch(() => rm(fresh, { recursive: true }));
  return program;
}
