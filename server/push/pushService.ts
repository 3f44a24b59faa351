import type { ServerResponse } from 'node:http';
import type { PushRegistration } from '../../src/contract/profile.ts';
import type { Player } from '../store/players.ts';

/** What a message says, in each language, and where a press on it leads. */
export type PushMessage = {
  words: Record<PushRegistration['locale'], { title: string; body: string }>;
  data: Record<string, string>;
};

/** Brings messages to the browser's phones, as the push service of a real phone's maker would. */
export type PushService = {
  /** A phone listens under its token until the connection ends. */
  listen(token: string, response: ServerResponse): void;
  /** To every phone of the player. Tells to how many. */
  send(player: Pick<Player, 'save'>, message: PushMessage): number;
};

/** A phone that is off gets so many when it is on again. */
const keptAtMost = 20;

export function createPushService(): PushService {
  const phones = new Map<string, ServerResponse>();
  const waiting = new Map<string, string[]>();
  return {
    listen: (token, response) => {
      response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
      response.write(`: ready\n\n${(waiting.get(token) ?? []).join('')}`);
      waiting.delete(token);
      phones.get(token)?.end();
      phones.set(token, response);
      response.on('close', () => {
        if (phones.get(token) === response) phones.delete(token);
      });
    },
    send: ({ save }, { words, data }) => {
      for (const { token, locale } of save.pushTokens) {
        const event = `data: ${JSON.stringify({ ...words[locale], data })}\n\n`;
        const phone = phones.get(token);
        if (phone) phone.write(event);
        else waiting.set(token, [...(waiting.get(token) ?? []), event].slice(-keptAtMost));
      }
      return save.pushTokens.length;
    },
  };
}
