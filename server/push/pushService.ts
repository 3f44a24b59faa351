import type { ServerResponse } from 'node:http';
import type { PushRegistration } from '../../src/contract/profile.ts';

/** What a message says, in each language, and where a press on it leads. */
export type PushMessage = {
  words: Record<PushRegistration['locale'], { title: string; body: string }>;
  data: Record<string, string>;
};

/** Brings messages to the browser's phones, as the push service of a real phone's maker would. */
export type PushService = {
  /** A phone listens under its token until the connection ends. */
  listen(token: string, response: ServerResponse): void;
  /** To each of these phones, in its language. Tells to how many. */
  send(phones: PushRegistration[], message: PushMessage): number;
};

/** A phone that is off gets so many when it is on again. */
const keptAtMost = 20;

export function createPushService(): PushService {
  /** A phone that is open in two windows has two connections. */
  const connections = new Map<string, Set<ServerResponse>>();
  const waiting = new Map<string, string[]>();
  return {
    listen: (token, response) => {
      response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
      response.write(`: ready\n\n${(waiting.get(token) ?? []).join('')}`);
      waiting.delete(token);
      const open = connections.get(token) ?? new Set();
      connections.set(token, open.add(response));
      response.on('close', () => {
        open.delete(response);
        if (open.size === 0) connections.delete(token);
      });
    },
    send: (phones, { words, data }) => {
      for (const { token, locale } of phones) {
        const event = `data: ${JSON.stringify({ ...words[locale], data })}\n\n`;
        const open = connections.get(token);
        if (open) for (const connection of open) connection.write(event);
        else waiting.set(token, [...(waiting.get(token) ?? []), event].slice(-keptAtMost));
      }
      return phones.length;
    },
  };
}
