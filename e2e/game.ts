import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
import { type RunningServer, startServer } from '../server/main.ts';

type Game = RunningServer & {
  /** Asks the local server's development controls. */
  control: (path: string, body?: unknown) => Promise<unknown>;
};

/** Every test plays against a server of its own, with a world where nothing has happened yet. */
export const test = base.extend<{ game: Game; build: 'play' | 'plain' }>({
  /** "play" shows the phone's own map tab, "plain" the list of points. */
  build: ['play', { option: true }],
  game: async ({ build }, use) => {
    const dataDir = await mkdtemp(join(tmpdir(), 'game-'));
    const webDir = build === 'play' ? process.env.PLAY_BUILD : process.env.PLAIN_BUILD;
    const server = await startServer({ port: 0, dataDir, webDir, dev: true });
    await use({
      ...server,
      control: async (path, body) => {
        const answer = await fetch(`${server.url}${path}`, {
          method: body === undefined ? 'GET' : 'POST',
          headers: { 'content-type': 'application/json' },
          body: JSON.stringify(body),
        });
        if (!answer.ok) throw new Error(`${path}: ${answer.status} ${await answer.text()}`);
        return answer.json();
      },
    });
    await server.close();
    await rm(dataDir, { recursive: true, force: true });
  },
});

export { expect };
