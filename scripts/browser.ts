import { existsSync } from 'node:fs';
import chromium from '@sparticuz/chromium';

/** WebGL without a graphics card, so that the map draws on any machine. */
export const browserArgs = [
  '--use-gl=angle',
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--font-render-hinting=none',
];

/** The browser named by CHROMIUM_PATH, else the one that ships inside a dependency. */
export async function browserPath(): Promise<string> {
  const named = process.env.CHROMIUM_PATH;
  if (named && existsSync(named)) return named;
  return chromium.executablePath();
}
