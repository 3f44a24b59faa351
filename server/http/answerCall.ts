import type { IncomingMessage } from 'node:http';
import type { z } from 'zod';
import { languageOf } from '../../src/contract/languages.ts';
import { tokenLifetimeS } from '../auth/tokens.ts';
import { isLocalCaller } from '../dev/localCaller.ts';
import type { Game } from '../game.ts';
import { authenticate } from './authenticate.ts';
import { FileAnswer } from './fileAnswer.ts';
import { HttpError } from './httpError.ts';
import { readJsonBody } from './readBody.ts';
import type { Router } from './router.ts';

export type Answer = { status: number; headers: Record<string, string>; body: Uint8Array | string };

const jsonType = 'application/json; charset=utf-8';

export const jsonAnswer = (
  status: number,
  value: unknown,
  headers: Record<string, string> = {},
): Answer => ({
  status,
  headers: { 'content-type': jsonType, 'cache-control': 'no-store', ...headers },
  body: JSON.stringify(value ?? {}),
});

export function renewedToken(game: Game, playerId: string): Record<string, string> {
  return {
    'x-access-token': game.tokens.issue(playerId, Date.now()),
    'x-access-token-expires-in': String(tokenLifetimeS),
  };
}

export function faultAnswer(error: unknown): Answer {
  if (!(error instanceof HttpError)) {
    // Not a server error: the client has closed the connection.
    if ((error as { code?: string }).code !== 'ECONNRESET') console.error(error);
    return jsonAnswer(500, { error: 'INTERNAL' });
  }
  const wait = error.body.retryAfterSec;
  const headers = typeof wait === 'number' ? { 'retry-after': String(Math.ceil(wait)) } : undefined;
  return jsonAnswer(error.status, error.body, headers);
}

/** Treats an empty field as missing. */
const queryFields = ({ searchParams }: URL) =>
  Object.fromEntries([...searchParams].filter(([, value]) => value !== ''));

function checked(schema: z.ZodType | null, value: unknown, code: string): unknown {
  const parsed = schema?.safeParse(value);
  if (!parsed) return value;
  if (parsed.success) return parsed.data;
  throw new HttpError(400, code, {
    details: parsed.error.issues.map(({ path, message }) => `${path.join('.')}: ${message}`),
  });
}

/** Handles one request in a transaction: all of its changes are stored, or none. */
export async function answerCall(
  game: Game,
  router: Router,
  request: IncomingMessage,
  url: URL,
  onBody: (body: unknown) => void,
): Promise<Answer> {
  const match = router(request.method ?? 'GET', url.pathname);
  if (match === null) throw new HttpError(404, null, { message: 'No such address' });
  if (match === 'wrongMethod') throw new HttpError(405, 'METHOD_NOT_ALLOWED');
  const { endpoint, params } = match;
  const body = await readJsonBody(request, endpoint.maxBodyBytes);
  onBody(body);

  const { result, caller } = game.transaction(() => {
    const caller = endpoint.anonymous ? null : authenticate(game, request.headers.authorization);
    const call = {
      game,
      player: caller?.player,
      params,
      query: checked(endpoint.query, queryFields(url), 'BAD_PARAMS'),
      body: checked(endpoint.body, body ?? {}, 'BAD_BODY'),
      headers: request.headers,
      isLocal: isLocalCaller(request),
      lang: languageOf(request.headers['accept-language'] ?? '') ?? 'en',
    };
    return { result: endpoint.handle(call as never), caller };
  });
  // The transaction has ended here. An asynchronous handler has to start its own.
  const answer = await result;
  if (answer instanceof FileAnswer) {
    const headers = {
      'content-type': answer.type,
      'cache-control': `max-age=${answer.maxAgeS}`,
      // Players upload images. This header stops browsers from running one as a script or page.
      'x-content-type-options': 'nosniff',
    };
    return { status: 200, headers, body: answer.bytes };
  }
  return jsonAnswer(200, answer, caller?.renew ? renewedToken(game, caller.player.id) : undefined);
}
