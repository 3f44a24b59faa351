import type { IncomingMessage } from 'node:http';

/** Names below "localhost" lead to this machine as well, whoever is asked for their address. */
const isLoopbackHost = (host: string): boolean =>
  /^(([\w-]+\.)*localhost|127\.\d+\.\d+\.\d+|\[::1\])(:\d+)?$/i.test(host);

const isLoopbackAddress = (address: string | undefined): boolean =>
  address === '::1' || /^(::ffff:)?127\./.test(address ?? '');

/**
 * Only this machine, and no page of another site that this machine's browser has open: such a
 * page names its own origin, or reaches us under a foreign host name.
 */
export function isLocalCaller(request: IncomingMessage): boolean {
  const { origin, host } = request.headers;
  return (
    isLoopbackAddress(request.socket.remoteAddress) &&
    isLoopbackHost(host ?? '') &&
    (origin === undefined || isLoopbackHost(origin.replace(/^https?:\/\//, '')))
  );
}
