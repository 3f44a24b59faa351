import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
import { browserArgs, browserPath } from '../scripts/browser.ts';
import { type RunningServer, startServer } from '../server/main.ts';

type Call = {
  method: string;
  path: string;
  headers: Record<string, string>;
  body: unknown;
  status: number | null;
};
type Player = { id: string; guest: boolean; email: string | null; totalXp: number };

export type Game = RunningServer & {
  /** Asks the local server's development controls. */
  control: (path: string, body?: unknown, method?: string) => Promise<unknown>;
  /** What apps have asked of a path, oldest first. */
  calls: (path: string) => Promise<Call[]>;
  players: () => Promise<Player[]>;
  /** The server starts anew with another key: no token that it has issued is good any more. */
  voidTokens: () => Promise<void>;
};

type Build = 'play' | 'plain' | 'showcase';
type Options = {
  /** Scans are played as scenes. Without it they are made by a press, as administrators can have it. */
  sweeps: boolean;
  /** The phone has never seen the game: it starts with the introduction, and has to be asked for its place. */
  introduction: boolean;
};

/** Every test plays against a server of its own, with a world where nothing has happened yet. */
export const test = base.extend<{ game: Game; build: Build } & Options>({
  /** "play" shows the phone's own map tab, "plain" the list of points, "showcase" single pieces. */
  build: ['play', { option: true }],
  sweeps: [false, { option: true }],
  introduction: [false, { option: true }],
  /** Without a graphics card the map's pixels cost more than all else, and these tests read none of them. */
  deviceScaleFactor: async ({ build }, use) => use(build === 'play' ? 0.25 : 1),
  /** Every phone lets the game know where it is, so that no question of the system is in the way. */
  context: async ({ context, sweeps, introduction }, use) => {
    await context.addInitScript(
      ({ fastScan, isKnown }) => {
        if (isKnown) window.phoneStart = { location: { permission: 'granted' } };
        const phone = new URLSearchParams(location.search).get('phone') ?? '';
        const keep = (name: string, text: string) =>
          localStorage.setItem(
            `yothkelva:${encodeURIComponent(phone)}:secure:dovazerav.${name}`,
            text,
          );
        if (fastScan) keep('fastScan', 'on');
        if (isKnown) keep('onboardingIntroSeen', '1');
      },
      { fastScan: !sweeps, isKnown: !introduction },
    );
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
        return requests.filter((call) => call.path.split('?')[0] === path);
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

/** For the top of a file whose tests look at the map. All others see an empty ground in its place. */
export const withMap = {
  launchOptions: {
    executablePath: await browserPath(),
    // Without a graphics card, laying a page's layers together costs more than drawing them.
    args: [...browserArgs, '--disable-gpu-compositing'],
  },
};

export { expect };
