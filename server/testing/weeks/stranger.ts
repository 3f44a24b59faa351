import { type CallName, calls } from '../../../src/contract/calls.ts';
import type { Position } from '../../world/position.ts';
import { newGuestKeys, type Table } from '../play.ts';
import { type Letter, type Reply, replyTo } from './phone.ts';

/** Somebody whom nobody knows, on a phone far away, who asks all there is to ask, and whatever others have asked. */
export type Stranger = {
  /** Learns what can be asked, and which links are sent around. */
  notice(letter: Letter, reply: Reply): void;
  /** All answers that the stranger gets, around this place where one has to be named. */
  askAround(place: Position): Promise<Map<string, Reply>>;
};

/** Names to choose from, other ones at each look. */
const drawnAnew: CallName = 'GET /v1/me/game-name/options';

/** The stranger does not know exactly where others are. */
const besideDegrees = 0.0005;

export async function meetStranger({ call, server }: Table): Promise<Stranger> {
  const { body } = await call('POST', '/v1/auth/guest', { body: newGuestKeys() });
  const headers = {
    authorization: `Bearer ${body.accessToken}`,
    'x-device-key': 'phone-of-a-stranger',
    // This server counts no page of another site among the callers of its own machine.
    origin: 'https://elsewhere.example',
  };
  const questions = new Map(
    (Object.keys(calls) as CallName[])
      .filter((name) => /^GET [^:]+$/.test(name) && name !== drawnAnew)
      .map((name) => [String(name), new URL(name.slice('GET '.length), server.url)]),
  );
  return {
    notice: ({ name, address }, { text }) => {
      if (name.startsWith('GET ')) questions.set(name, new URL(address));
      for (const [link] of text.matchAll(/https?:\/\/[^"\s]+/g)) {
        // One of each kind, such as "shared".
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
        // Some want to know a place.
        if (reply.status === 400) address.search = 'lat=0&lng=0';
      }
      return replies;
    },
  };
}
