import { type CallName, calls } from '../../../src/contract/calls.ts';
import type { Position } from '../../world/position.ts';
import { newGuestKeys, type TestServer } from '../testServer.ts';
import { type Letter, type Reply, replyTo } from './phone.ts';

/** A player far away, without friends, who repeats all requests that others make. */
type Stranger = {
  /** Records new kinds of requests and links. */
  notice(letter: Letter, reply: Reply): void;
  /** Sends all recorded requests, with this position where they need one. */
  askAround(place: Position): Promise<Map<string, Reply>>;
};

/** Excluded, because it returns random names each time. */
const randomNames: CallName = 'GET /v1/me/game-name/options';

/** An offset, because a stranger would not have the exact position of others. */
const besideDegrees = 0.0005;

export async function meetStranger({ call, server }: TestServer): Promise<Stranger> {
  const { body } = await call('POST', '/v1/auth/guest', { body: newGuestKeys() });
  const headers = {
    authorization: `Bearer ${body.accessToken}`,
    'x-device-key': 'phone-of-a-stranger',
    // With a foreign origin, the server does not treat this as a local request.
    origin: 'https://elsewhere.example',
  };
  const questions = new Map(
    (Object.keys(calls) as CallName[])
      .filter((name) => /^GET [^:]+$/.test(name) && name !== randomNames)
      .map((name) => [String(name), new URL(name.slice('GET '.length), server.url)]),
  );
  return {
    notice: ({ name, address }, { text }) => {
      if (name.startsWith('GET ')) questions.set(name, new URL(address));
      for (const [link] of text.matchAll(/https?:\/\/[^"\s]+/g)) {
        // One link of each kind, such as "shared".
        const kind = link.startsWith(server.url) && new URL(link).pathname.split('/')[1];
        if (kind) questions.set(`a link to /${kind}`, new URL(link));
      }
    },
    askAround: async ({ lat, lng }) => {
      const replies = new Map<string, Reply>();
      for (const [name, address] of questions) {
        if (address.searchParams.has('lat')) {
          address.searchParams.set('lat', String(lat + besideDegrees));
          address.searchParams.set('lng', String(lng));
        }
        const reply = await replyTo(address, { headers });
        replies.set(name, reply);
        // Some requests need a position.
        if (reply.status === 400) address.search = 'lat=0&lng=0';
      }
      return replies;
    },
  };
}
