import { randomBytes } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type RunningServer, type ServerOptions, startServer } from '../main.ts';
import { assertAppCanRead } from './assertAppCanRead.ts';

// biome-ignore lint/suspicious/noExplicitAny: tests read responses of every call
type Json = any;
export type Reply = { status: number; headers: Headers; body: Json };

export type TestServer = {
  server: RunningServer;
  dataDir: string;
  call(method: string, path: string, options?: CallOptions): Promise<Reply>;
  /** Creates a guest, with a token and a function for its requests. */
  guest(): Promise<Guest>;
  close(): Promise<void>;
};
type CallOptions = { token?: string; body?: unknown; headers?: Record<string, string> };
export type Guest = {
  token: string;
  keys: { deviceId: string; deviceSecret: string };
  call(
    method: string,
    path: string,
    body?: unknown,
    headers?: Record<string, string>,
  ): Promise<Reply>;
};

export const newGuestKeys = () => ({
  deviceId: `yk-${randomBytes(16).toString('hex')}`,
  deviceSecret: randomBytes(32).toString('hex'),
});

const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** A Google id token of a built-in test account. */
export const idToken = (sub: string, claims: object = {}): string =>
  `${part({ alg: 'none' })}.${part({
    iss: 'dev-stand-in',
    sub,
    email: `${sub}@example.com`,
    name: sub,
    ...claims,
  })}.unsigned`;

/** Starts a real server on a free port, with a data folder of its own. */
export async function startTestServer(options: ServerOptions = {}): Promise<TestServer> {
  const ownDir = mkdtempSync(join(tmpdir(), 'game-'));
  const dataDir = options.dataDir ?? ownDir;
  const server = await startServer({ port: 0, dev: true, ...options, dataDir });

  const call: TestServer['call'] = async (method, path, { token, body, headers } = {}) => {
    const response = await fetch(server.url + path, {
      method,
      headers: {
        ...(token ? { authorization: `Bearer ${token}` } : {}),
        ...(body === undefined ? {} : { 'content-type': 'application/json' }),
        ...headers,
      },
      body: typeof body === 'string' ? body : body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json');
    const answer: Json = isJson ? JSON.parse(text) : text;
    if (response.ok) assertAppCanRead(method, path, answer);
    return { status: response.status, headers: response.headers, body: answer };
  };

  return {
    server,
    dataDir,
    call,
    guest: async () => {
      const keys = newGuestKeys();
      const { body } = await call('POST', '/v1/auth/guest', { body: keys });
      const token: string = body.accessToken;
      return {
        token,
        keys,
        call: (method, path, requestBody, headers) =>
          call(method, path, { token, body: requestBody, headers }),
      };
    },
    close: async () => {
      await server.close();
      rmSync(ownDir, { recursive: true, force: true });
    },
  };
}
