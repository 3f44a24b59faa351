import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import type { Controls } from '../dev/controls.ts';
import type { Trouble } from '../dev/faultInjection.ts';
import { isLocalCaller } from '../dev/localCaller.ts';
import type { LoggedRequest } from '../dev/requestLog.ts';
import type { Game } from '../game.ts';
import { type Answer, answerCall, faultAnswer, jsonAnswer, renewedToken } from './answerCall.ts';
import { authenticate } from './authenticate.ts';
import { HttpError } from './httpError.ts';

import { packed } from './packed.ts';
import type { Router } from './router.ts';
import { webFile } from './webFiles.ts';

type Setup = { game: Game; router: Router; controls: Controls | null; webDir: string | null };
type Exchange = { request: IncomingMessage; response: ServerResponse; url: URL };

const isApiPath = (path: string) =>
  /^\/(v1|health|tiles|letters|pictures|shared|downloads)(\/|\.|$)/.test(path);

async function send({ request, response }: Exchange, answer: Answer, cors = true): Promise<void> {
  // A 304 has no body.
  const { status, headers, body } =
    answer.status === 304 ? answer : await packed(answer, request.headers['accept-encoding']);
  if (response.destroyed) return;
  response.writeHead(status, { ...(cors ? corsHeaders : {}), ...headers }).end(body);
}

function troubleHeaders(setup: Setup, trouble: Trouble, authorization: string | undefined) {
  if (!trouble.renewToken || !authorization) return {};
  const { player } = authenticate(setup.game, authorization);
  if (trouble.renewToken === 'good') return renewedToken(setup.game, player.id);
  const lifetimeS = -60;
  return { 'x-access-token': setup.game.tokens.issue(player.id, Date.now(), lifetimeS) };
}

async function answerApi(setup: Setup, exchange: Exchange): Promise<void> {
  const { request, response, url } = exchange;
  const { controls } = setup;
  const method = request.method ?? 'GET';
  const entry: LoggedRequest | undefined = controls?.log.begin(
    method,
    url.pathname + url.search,
    request.headers,
  );
  const trouble = controls?.troubles.next(method, url.pathname) ?? null;
  if (trouble?.delayMs) await wait(trouble.delayMs);
  if (trouble?.drop === 'before') return void response.destroy();

  const carryOut = () =>
    answerCall(setup.game, setup.router, request, url, (body) => {
      if (entry) controls?.log.noteBody(entry, body);
    });
  let answer: Answer;
  if (trouble?.status !== undefined) {
    if (trouble.acts) await carryOut().catch(faultAnswer);
    else request.resume();
    answer = jsonAnswer(trouble.status, trouble.body);
  } else answer = await carryOut().catch(faultAnswer);
  if (trouble?.drop === 'after') return void response.destroy();
  if (trouble) {
    const extra = troubleHeaders(setup, trouble, request.headers.authorization);
    answer.headers = { ...answer.headers, ...extra, ...trouble.headers };
  }
  if (entry) entry.status = answer.status;
  // Tests can move the game's clock forward.
  response.setHeader('date', setup.game.now().toUTCString());
  if (trouble?.stall) {
    response.writeHead(answer.status, { ...corsHeaders, ...answer.headers });
    response.write(answer.body.slice(0, 1));
    return;
  }
  await send(exchange, answer);
}

async function answerControls(setup: Setup, exchange: Exchange): Promise<void> {
  const { request, response, url } = exchange;
  if (!setup.controls || !isLocalCaller(request)) throw new HttpError(404, 'NOT_FOUND');
  const token = url.searchParams.get('token');
  if (url.pathname === '/dev/push' && token) return setup.game.pushes.listen(token, response);
  const answer = await setup.controls.answer(request, url.pathname);
  await send(exchange, jsonAnswer(200, answer));
}

export function createListener(setup: Setup) {
  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    // The path may begin with "//", which `URL` would read as a host name.
    const url = new URL(`http://local${request.url?.startsWith('/') ? request.url : '/'}`);
    const exchange = { request, response, url };
    try {
      const isControl = url.pathname.startsWith('/dev/');
      if (request.method === 'OPTIONS') response.writeHead(204, preflightHeaders).end();
      else if (isControl) await answerControls(setup, exchange);
      else if (isApiPath(url.pathname)) await answerApi(setup, exchange);
      else if (setup.webDir) {
        const file = await webFile(setup.webDir, url.pathname, request.headers['if-none-match']);
        await send(exchange, file, false);
      } else throw new HttpError(404, null, { message: 'No web build is served here' });
    } catch (error) {
      await send(exchange, faultAnswer(error));
    }
  };
}

/** Any origin is safe: access needs a token in a header, and there are no cookies. */
const corsHeaders: Record<string, string> = {
  'access-control-allow-origin': '*',
  'access-control-expose-headers': 'x-access-token, x-access-token-expires-in, retry-after, date',
};

const preflightHeaders: Record<string, string> = {
  ...corsHeaders,
  'access-control-allow-methods': 'GET, POST, PUT, DELETE',
  'access-control-allow-headers':
    'accept, accept-language, authorization, cache-control, content-type, x-device-key, x-notif-permission, x-timezone, x-relaxed-range',
  'access-control-max-age': '86400',
};
