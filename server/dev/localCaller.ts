import type { IncomingMessage } from 'node:http';

/** All names below "localhost" resolve to this machine. */
const isLoopbackHost = (host: string): boolean =>
  /^(([\w-]+\.)*localhost|127\.\d+\.\d+\.\d+|\[::1\])(:\d+)?$/i.test(host);

const isLoopbackAddress = (address: string | undefined): boolean =>
  address === '::1' || /^(::ffff:)?127\./.test(address ?? '');

/**
 * True if the request comes from this machine, and not from a page of another site. Such a page has
 * a foreign origin or host name.
 */
export function isLocalCaller(request: IncomingMessage): boolean {
  const { origin, host } = request.headers;
  return (
    isLoopbackAddress(request.socket.remoteAddress) &&
    isLoopbackHost(host ?? '') &&
    (origin === undefined || isLoopbackHost(origin.replace(/^https?:\/\//, '')))
  );
}
