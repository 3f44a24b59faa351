import type { ServerResponse } from 'node:http';
import type { PushRegistration } from '../../src/contract/profile.ts';

/** Text of a notification in each language, and data that tells the app which screen to open. */
export type PushMessage = {
  words: Record<PushRegistration['locale'], { title: string; body: string }>;
  data: Record<string, string>;
};

/** Sends push notifications to phones in the browser, in place of a real push service. */
export type PushService = {
  /** Streams the notifications for a token until the connection closes. */
  listen(token: string, response: ServerResponse): void;
  /** Sends a message to each phone in its language. Returns the number of phones. */
  send(phones: PushRegistration[], message: PushMessage): number;
};

/** Maximum number of notifications that are stored for an offline phone. */
const keptAtMost = 20;

export function createPushService(): PushService {
  /** A phone can be open in several browser windows. */
  const connections = new Map<string, Set<ServerResponse>>();
  const waiting = new Map<string, string[]>();
  return {
    listen: (token, response) => {
      response.writeHead(200, {
        'access-control-allow-origin': '*',
        'content-type': 'text/event-stream',
        'cache-control': 'no-store',
      });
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
