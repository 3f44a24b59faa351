import { readFile, stat } from 'node:fs/promises';
import { extname, join, normalize, sep } from 'node:path';
import type { Answer } from './answerCall.ts';

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.m4a': 'audio/mp4',
  '.ogg': 'audio/ogg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.wav': 'audio/wav',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** The bundler puts a hash into these names, so such a file never changes. */
const hashedName = /[.-][0-9a-f]{32}\.\w+$/;

/** `version` is the ETag, with which a browser checks its cached file. */
type Found = { file: string; version: string };

async function fileAt(webDir: string, path: string): Promise<Found | null> {
  const file = normalize(join(webDir, path));
  if (path.includes('\0') || (file !== webDir && !file.startsWith(webDir + sep))) return null;
  const found = await stat(file).catch(() => null);
  if (!found?.isFile()) return null;
  return { file, version: `W/"${found.ino}-${found.size}-${Math.round(found.mtimeMs)}"` };
}

/**
 * Returns a file of the web build. A path without an extension is a screen of the app, and gets
 * `index.html`.
 */
export async function webFile(webDir: string, path: string, known = ''): Promise<Answer> {
  const isPage = extname(path) === '';
  const root = normalize(webDir).replace(/[/\\]$/, '');
  const found = (await fileAt(root, path)) ?? (isPage ? await fileAt(root, '/index.html') : null);
  if (!found) {
    return {
      status: 404,
      headers: { 'content-type': 'text/plain; charset=utf-8' },
      body: 'Not found',
    };
  }
  const { file, version } = found;
  const headers = {
    'content-type': types[extname(file)] ?? 'application/octet-stream',
    'cache-control': hashedName.test(file) ? 'max-age=31536000, immutable' : 'no-cache',
    etag: version,
    'x-content-type-options': 'nosniff',
  };
  const isKnown = known.split(',').some((one) => one.trim() === version);
  if (isKnown) return { status: 304, headers, body: '' };
  return { status: 200, headers, body: await readFile(file) };
}
