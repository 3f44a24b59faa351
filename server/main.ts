import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createControls } from './dev/controls.ts';
import { allEndpoints } from './endpoints/all.ts';
import { openGame } from './game.ts';
import { createListener } from './http/listener.ts';
import { createRouter } from './http/router.ts';
import { keepSending } from './push/dueMessages.ts';

export type ServerOptions = {
  /** 0 takes any free port. */
  port?: number;
  /** Where players and the signing key are kept; made when missing. */
  dataDir?: string;
  /** The exported web build, served on the same port. */
  webDir?: string;
  /** Opens the controls for tests, and lets the browser's stand-in accounts sign in. */
  dev?: boolean;
  /** Every new player may use the switches of administrators, such as the scan without its sweep. */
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
  // A client that asks again just as its idle connection is closed would lose what it asks.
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
