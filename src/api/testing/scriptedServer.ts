import { createServer, type IncomingHttpHeaders, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { config } from '@/platform/config';
import { setOsNotifPermission } from '../notifPermissionStore';

export type Heard = { call: string; headers: IncomingHttpHeaders; body: string };
type Reply = (response: ServerResponse) => void;

/** An answer of the game server. */
export const answer =
  (status: number, body: unknown, headers: Record<string, string> = {}): Reply =>
  (response) => {
    response.writeHead(status, headers);
    response.end(typeof body === 'string' ? body : JSON.stringify(body));
  };

/** The connection breaks before the answer. */
export const dropped: Reply = (response) => void response.destroy();

/** The answer begins and never ends. */
export const stalled: Reply = (response) => {
  response.writeHead(200, { 'content-length': '1000' });
  response.write('{"half":');
};

/** A token as the server issues them. A player has several over time. */
export function accessToken(name: string, expiresInSec = 3600, player = name): string {
  const exp = Math.floor(Date.now() / 1000) + expiresInSec;
  return `head.${Buffer.from(JSON.stringify({ sub: player, exp })).toString('base64url')}.${name}`;
}

/**
 * A real server on this machine that answers as the test says, reached by the real HTTP client of
 * Node.js, since the test preset has none.
 */
export function scriptedServer() {
  const scripts = new Map<string, Reply[]>();
  const heard: Heard[] = [];
  const pending: { call: string; response: ServerResponse }[] = [];

  const server = createServer(async (request, response) => {
    let body = '';
    for await (const chunk of request) body += chunk;
    const call = `${request.method} ${request.url}`;
    heard.push({ call, headers: request.headers, body });
    const script = scripts.get(call);
    const reply = script && script.length > 1 ? script.shift() : script?.[0];
    if (reply) reply(response);
    else pending.push({ call, response });
  });

  // A busy machine may take longer between two requests than an idle connection usually lives.
  server.keepAliveTimeout = 10 * 60_000;

  /** Waits for a request that has no script yet. */
  async function next(call: string): Promise<(reply: Reply) => void> {
    for (;;) {
      const index = pending.findIndex((waiting) => waiting.call === call);
      const [found] = index < 0 ? [] : pending.splice(index, 1);
      if (found) return (reply) => reply(found.response);
      await new Promise((resolve) => setTimeout(resolve, 1));
    }
  }

  beforeAll(async () => {
    globalThis.fetch = runInThisContext('fetch');
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    config.apiUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    setOsNotifPermission('granted');
  });
  afterEach(() => {
    scripts.clear();
    heard.length = 0;
    for (const { response } of pending.splice(0)) response.destroy();
  });
  afterAll(() => {
    server.closeAllConnections();
    server.close();
  });

  return {
    heard,
    next,
    /** The replies to a call such as "GET /v1/me", in order; the last one serves all that follow. */
    on: (call: string, ...replies: Reply[]) => void scripts.set(call, replies),
  };
}
