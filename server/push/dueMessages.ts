import type { Game } from '../game.ts';
import { sendNews } from './news.ts';
import { sendWalkCalls } from './walkCalls.ts';

/**
 * Sends push notifications when they are due. Checks regularly, and whenever a test moves the
 * clock.
 */
export function keepSending(game: Game): { look(): void; stop(): void } {
  let since = game.now();
  const look = () => {
    const from = since;
    since = game.now();
    sendWalkCalls(game, from);
    sendNews(game, from);
  };
  const timer = setInterval(look, 20_000);
  return { look, stop: () => clearInterval(timer) };
}
