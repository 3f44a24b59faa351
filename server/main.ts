import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createControls } from './dev/controls.ts';
import { allEndpoints } from './endpoints/all.ts';
import { openGame } from './game.ts';
import { createListener } from './http/listener.ts';
import { createRouter } from './http/router.ts';
import { keepSending } from './push/dueMessages.ts';

export type ServerOptions = {
  /** 0 for any free port. */
  port?: number;
  /** Folder for the database and the signing key. Created if missing. */
  dataDir?: string;
  /** The exported web build, served on the same port. */
  webDir?: string;
  /** Enables the test controls and the browser's built-in test accounts. */
  dev?: boolean;
  /** Makes new guests administrators, who can for example scan without a sweep. */
  administrators?: boolean;
};

export type RunningServer = { url: string; close(): Promise<void> };

export async function startServer(options: ServerOptions = {}): Promise<RunningServer> {
  const { port = 8080, dataDir = '.data', webDir, dev = false, administrators = false } = options;
  const game = openGame(dataDir, { dev, administrators });
  const messages = keepSending(game);
  const server = createServer(
    createListener({
      game,
      router: createRouter(allEndpoints),
      controls: dev ? createControls(game, messages.look) : null,
      webDir: webDir ?? null,
    }),
  );
  // A short timeout can close an idle connection just when the client reuses it. That request would
  // fail.
  server.keepAliveTimeout = 10 * 60_000;
  try {
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject).listen(port, resolve);
    });
  } catch (error) {
    messages.stop();
    game.close();
    throw error;
  }

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: async () => {
      const closed = new Promise((resolve) => server.close(resolve));
      server.closeAllConnections();
      messages.stop();
      await closed;
      game.close();
    },
  };
}
