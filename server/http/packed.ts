import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { createBoundedCache } from '../world/createBoundedCache.ts';
import type { Answer } from './answerCall.ts';

/** Content types that are worth compressing. Images and sounds are compressed already. */
const shrinks = /^(text\/|font\/ttf|image\/svg|application\/(json|wasm|x-protobuf))/;
/** A smaller response fits into the first packet anyway. */
const leastBytes = 1000;

// Both run outside the event loop. Stronger compression costs more time than it saves on the
// network.
const packers = {
  br: (bytes: Uint8Array) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } }),
  gzip: promisify(gzip) as (bytes: Uint8Array) => Promise<Buffer>,
};

/** Compressed files of the app, by version. */
const files = createBoundedCache<Promise<Buffer>>(50);

/**
 * Returns the encoding to use for an `Accept-Encoding` header such as "gzip, br;q=0.9,
 * identity;q=0".
 */
function codingFor(accepted: string): keyof typeof packers | null {
  const isTaken = (coding: string) =>
    accepted.split(',').some((part) => {
      const [name = '', ...rest] = part.split(';').map((word) => word.trim().toLowerCase());
      return name === coding && !rest.some((word) => /^q=0(\.0*)?$/.test(word));
    });
  if (isTaken('br')) return 'br';
  return isTaken('gzip') ? 'gzip' : null;
}

/** Compresses a response with Brotli or gzip, if the client accepts it. */
export async function packed({ status, headers, body }: Answer, accepted = ''): Promise<Answer> {
  const bytes = typeof body === 'string' ? Buffer.from(body) : body;
  const plain = { ...headers, 'content-length': String(bytes.length) };
  if (!shrinks.test(headers['content-type'] ?? '')) return { status, headers: plain, body: bytes };

  const varied = { ...plain, vary: 'accept-encoding' };
  const coding = bytes.length < leastBytes ? null : codingFor(accepted);
  if (!coding) return { status, headers: varied, body: bytes };
  const pack = () => packers[coding](bytes);
  const short = await (headers.etag ? files(`${coding} ${headers.etag}`, pack) : pack());
  const length = { 'content-encoding': coding, 'content-length': String(short.length) };
  return { status, headers: { ...varied, ...length }, body: short };
}
