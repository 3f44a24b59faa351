import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { type RunningServer, startServer } from '../server/main.ts';
import { skipIntroduction, storeOnPhone } from './skipIntroduction.ts';

type Call = {
  method: string;
  path: string;
  headers: Record<string, string>;
  body: unknown;
  status: number | null;
};
type Player = { id: string; guest: boolean; email: string | null; totalXp: number };

export type Game = RunningServer & {
  /** Calls the local server's test controls. */
  control: (path: string, body?: unknown, method?: string) => Promise<unknown>;
  /** All requests to a path, oldest first. */
  calls: (path: string | RegExp) => Promise<Call[]>;
  players: () => Promise<Player[]>;
  /** Restarts the server with another signing key, which makes all access tokens invalid. */
  voidTokens: () => Promise<void>;
};

type Build = 'play' | 'plain' | 'showcase';
type Options = {
  /**
   * Plays the sweep of each scan. Without it, a press scans immediately, as administrators can
   * choose.
   */
  sweeps: boolean;
  /** Starts with the introduction, without location permission, as after a new installation. */
  introduction: boolean;
};

/** Every test has its own server with a new world. */
export const test = base.extend<{ game: Game; build: Build } & Options>({
  /**
   * "play" has the phone's own map tab, "plain" the list of points, and "showcase" single screens
   * and components.
   */
  build: ['play', { option: true }],
  sweeps: [false, { option: true }],
  introduction: [false, { option: true }],
  /**
   * Without a graphics card, rendering the map's pixels costs more than everything else. These
   * tests do not read them.
   */
  deviceScaleFactor: async ({ build }, use) => use(build === 'play' ? 0.25 : 1),
  /** Grants the location permission, so that no system dialog gets in the way. */
  context: async ({ context, sweeps, introduction }, use) => {
    if (!introduction) await skipIntroduction(context);
    if (!sweeps) await storeOnPhone(context, { fastScan: 'on' });
    await use(context);
  },
  game: async ({ build, sweeps }, use) => {
    const dataDir = await mkdtemp(join(tmpdir(), 'game-'));
    const webDir = process.env[`${build.toUpperCase()}_BUILD`];
    const options = { dataDir, webDir, dev: true, administrators: !sweeps };
    let server = await startServer({ ...options, port: 0 });
    const { url } = server;
    const control: Game['control'] = async (path, body, method = body ? 'POST' : 'GET') => {
      const answer = await fetch(`${url}${path}`, {
        method,
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify(body),
      });
      if (!answer.ok) throw new Error(`${path}: ${answer.status} ${await answer.text()}`);
      return answer.json();
    };
    await use({
      url,
      close: () => server.close(),
      control,
      calls: async (path) => {
        const { requests } = (await control('/dev/requests')) as { requests: Call[] };
        const isMeant = (own = '') => (typeof path === 'string' ? own === path : path.test(own));
        return requests.filter((call) => isMeant(call.path.split('?')[0]));
      },
      players: async () => ((await control('/dev/players')) as { players: Player[] }).players,
      voidTokens: async () => {
        await server.close();
        await rm(join(dataDir, 'token.key'));
        server = await startServer({ ...options, port: Number(new URL(url).port) });
      },
    });
    await server.close();
    await rm(dataDir, { recursive: true, force: true });
  },
});

/**
 * Pass this to `test.use` in files whose tests need the map. In all others, the map stays empty.
 */
export const withMap = {
  launchOptions: {
    executablePath: await browserPath(),
    // Without a graphics card, compositing a page's layers costs more than rendering them.
    args: [...browserArgs, '--disable-gpu-compositing'],
  },
};

export { expect };
