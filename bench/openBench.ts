import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { type ServerOptions, startServer } from '../server/main.ts';

/** Starts a server with a new save, and a browser. `close` ends both. */
export async function openBench(options: ServerOptions) {
  const dataDir = await mkdtemp(join(tmpdir(), 'bench-'));
  const server = await startServer({ port: 0, dataDir, ...options });
  const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });
  const close = async () => {
    await browser.close();
    await server.close();
    await rm(dataDir, { recursive: true, force: true });
  };
  return { browser, url: server.url, close };
}
