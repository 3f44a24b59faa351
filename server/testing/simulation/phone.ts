import type { AnswerOf, CallName, Calls, ParamsOf } from '../../../src/contract/calls.ts';
import type { Random } from '../../world/chance.ts';

type Sent<Name extends CallName> = Omit<Calls[Name], 'answer'> &
  (keyof ParamsOf<Name> extends never ? unknown : { params: ParamsOf<Name> });
type Rest<Name extends CallName> =
  object extends Sent<Name> ? [sent?: Sent<Name>] : [sent: Sent<Name>];
type AnySent = { params?: Record<string, string>; query?: Record<string, unknown>; body?: object };

/** The app repeats these requests after a lost response, and must get the same result. */
const sentAgain: readonly CallName[] = [
  'POST /v1/scan',
  'POST /v1/me/pouch/stones/:stoneId/open',
  'POST /v1/me/pouch/samples/:cardId/study',
  'POST /v1/me/gifts',
  'POST /v1/gifts/:code/open',
  'POST /v1/me/gifts/in/:giftId/open',
  'POST /v1/me/trades',
  'POST /v1/me/trades/shelf',
  'POST /v1/me/invite/redeem',
];
const lostShare = 0.05;

/** Sends the app's requests, by their names in the contract. */
export type Phone = {
  /** The device id. The server uses it to stop players from trading with themselves. */
  key: string;
  timezone: string;
  token: string | null;
  call<Name extends CallName>(name: Name, ...rest: Rest<Name>): Promise<AnswerOf<Name>>;
};

/** A request that a phone sends. */
export type Letter = { name: CallName; address: URL; body: object };
export type Reply = Pick<Response, 'ok' | 'status' | 'headers'> & { text: string };

export async function replyTo(address: URL, request: RequestInit): Promise<Reply> {
  const answer = await fetch(address, request);
  const { ok, status, headers } = answer;
  return { ok, status, headers, text: await answer.text() };
}

/** Wraps each request, and can inspect both the request and the response. */
export type Carrier = (letter: Letter, send: () => Promise<Reply>) => Promise<Reply>;

type Setup = { url: string; key: string; timezone: string; chance: Random; carry: Carrier };

export function newPhone({ url, key, timezone, chance, carry }: Setup): Phone {
  const phone: Phone = {
    key,
    timezone,
    token: null,
    call: async (name, ...rest) => {
      const { params = {}, query = {}, body }: AnySent = rest[0] ?? {};
      const [method, path = ''] = name.split(' ');
      const address = new URL(
        path.replace(/:(\w+)/g, (_, id: string) => encodeURIComponent(params[id]!)),
        url,
      );
      for (const [field, value] of Object.entries(query)) {
        if (value !== undefined) address.searchParams.set(field, String(value));
      }
      const letter = { name, address, body: body ?? {} };
      const send = () =>
        carry(letter, () =>
          replyTo(address, {
            method,
            headers: {
              'content-type': 'application/json',
              'x-device-key': key,
              'x-timezone': timezone,
              ...(phone.token && { authorization: `Bearer ${phone.token}` }),
            },
            body: method === 'GET' ? undefined : JSON.stringify(letter.body),
          }),
        );
      if (sentAgain.includes(name) && chance() < lostShare) await send();
      const { ok, status, text } = await send();
      const json = JSON.parse(text);
      if (!ok) throw new Error(`${name} failed: ${status} ${json.error}`);
      return json;
    },
  };
  return phone;
}
