import { createServer, type IncomingHttpHeaders, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { config } from '@/platform/config';
import { setOsNotifPermission } from '../notifPermissionStore';

type Heard = { call: string; headers: IncomingHttpHeaders; body: string };
type Reply = (response: ServerResponse) => void;

/** A JSON response. */
export const answer =
  (status: number, body: unknown, headers: Record<string, string> = {}): Reply =>
  (response) => {
    response.writeHead(status, headers);
    response.end(typeof body === 'string' ? body : JSON.stringify(body));
  };

/** Closes the connection without a response. */
export const dropped: Reply = (response) => void response.destroy();

/** Starts a response that never ends. */
export const stalled: Reply = (response) => {
  response.writeHead(200, { 'content-length': '1000' });
  response.write('{"half":');
};

/** Creates a token in the server's format. `name` differs between tokens of the same player. */
export function accessToken(name: string, expiresInSec = 3600, player = name): string {
  const exp = Math.floor(Date.now() / 1000) + expiresInSec;
  return `head.${Buffer.from(JSON.stringify({ sub: player, exp })).toString('base64url')}.${name}`;
}

/**
 * Starts a local HTTP server that sends the test's responses. Uses the `fetch` of Node.js, since
 * the Jest preset has none.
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

  // On a busy machine, the pause between two requests can exceed the default timeout of idle
  // connections.
  server.keepAliveTimeout = 10 * 60_000;

  /**
   * Waits for a request without a prepared response, and returns a function that responds to it.
   */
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
    /** Sets the responses to a call such as "GET /v1/me", in order. The last one is repeated. */
    on: (call: string, ...replies: Reply[]) => void scripts.set(call, replies),
  };
}
