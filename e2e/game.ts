import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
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

/** Every test plays against a server of its own, with a world where nothing has happened yet. */
export const test = base.extend<{ game: Game; build: Build }>({
  /** "play" shows the phone's own map tab, "plain" the list of points, "showcase" single pieces. */
  build: ['play', { option: true }],
  /** Every phone lets the game know where it is, so that no question of the system is in the way. */
  context: async ({ context }, use) => {
    await context.addInitScript(() => {
      window.phoneStart = { location: { permission: 'granted' } };
    });
    await use(context);
  },
  game: async ({ build }, use) => {
    const dataDir = await mkdtemp(join(tmpdir(), 'game-'));
    const webDir = process.env[`${build.toUpperCase()}_BUILD`];
    let server = await startServer({ port: 0, dataDir, webDir, dev: true });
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
        server = await startServer({ port: Number(new URL(url).port), dataDir, webDir, dev: true });
      },
    });
    await server.close();
    await rm(dataDir, { recursive: true, force: true });
  },
});

export { expect };
