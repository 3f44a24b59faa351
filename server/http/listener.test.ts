import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { type IncomingHttpHeaders, request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliDecompressSync, gunzipSync } from 'node:zlib';
import { startTestServer, type TestServer } from '../testing/testServer.ts';

let table: TestServer;
let token: string;
const webDir = mkdtempSync(join(tmpdir(), 'web-'));
const page = `<p>${'The sea was here. '.repeat(100)}</p>`;

beforeAll(async () => {
  writeFileSync(join(webDir, 'index.html'), page);
  table = await startTestServer({ webDir });
  token = (await table.guest()).token;
});
afterAll(async () => {
  await table.close();
  rmSync(webDir, { recursive: true });
});

type Heard = { status: number | undefined; headers: IncomingHttpHeaders; bytes: Buffer };

/** Returns the raw bytes. `fetch` would decompress them. */
const ask = (path: string, headers: Record<string, string> = {}, method = 'GET') =>
  new Promise<Heard>((resolve, reject) => {
    const sent = { authorization: `Bearer ${token}`, ...headers };
    request(table.server.url + path, { method, headers: sent }, (answer) => {
      const parts: Buffer[] = [];
      answer.on('data', (part) => parts.push(part));
      answer.on('end', () =>
        resolve({
          status: answer.statusCode,
          headers: answer.headers,
          bytes: Buffer.concat(parts),
        }),
      );
    })
      .on('error', reject)
      .end();
  });

const points = '/v1/map-points?lat=50.7252&lng=-2.9366';
const unpack = { br: brotliDecompressSync, gzip: gunzipSync, none: (bytes: Buffer) => bytes };

test.each([
  ['a browser', 'gzip, deflate, br', 'br'],
  ['a phone', 'gzip', 'gzip'],
  ['a client that excludes Brotli', 'br;q=0, gzip;q=0.5', 'gzip'],
  ['a client without the header', '', 'none'],
] as const)(
  '%s gets the points in the best encoding that it accepts',
  async (_, accepted, coding) => {
    const { headers, bytes } = await ask(points, { 'accept-encoding': accepted });
    expect(headers['content-encoding'] ?? 'none').toBe(coding);
    expect(headers.vary).toBe('accept-encoding');
    expect(Number(headers['content-length'])).toBe(bytes.length);
    expect(JSON.parse(unpack[coding](bytes).toString()).items.length).toBeGreaterThan(100);
    if (coding !== 'none') expect(bytes.length).toBeLessThan(40_000);
  },
);

test('short responses are not compressed', async () => {
  for (const path of ['/health', '/v1/me/where-to-look/target'])
    expect((await ask(path, { 'accept-encoding': 'br' })).headers).not.toHaveProperty(
      'content-encoding',
    );
});

test('a file of the app is sent again only if it has changed', async () => {
  const asked = { 'accept-encoding': 'gzip' };
  const first = await ask('/', asked);
  expect(gunzipSync(first.bytes).toString()).toBe(page);
  const head = await ask('/', asked, 'HEAD');
  expect(head.headers['content-length']).toBe(first.headers['content-length']);
  const kept = { ...asked, 'if-none-match': first.headers.etag! };
  expect(await ask('/', kept)).toMatchObject({ status: 304, bytes: Buffer.alloc(0) });
  writeFileSync(join(webDir, 'index.html'), `${page}!`);
  expect((await ask('/', kept)).status).toBe(200);
});
