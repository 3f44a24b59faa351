import { toWireId } from '@/contract/schema';
import { logWalk } from '@/foundation/walkLog';
import { monotonicNow } from '@/platform/clock/clock';
import { config } from '@/platform/config';
import { readRotatedAccessToken } from '@/session/accessToken';
import { forgetDeletedPlayer } from '@/session/deletedPlayer';
import { isDeletionOpen } from '@/session/deletionFile';
import { openLoginWall } from '@/session/loginWall';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { clearStoredSession, renewStoredAccessToken } from '@/session/storedSession';
import {
  type ApiError,
  isServerAway,
  mayReadLater,
  NetworkError,
  PlayerChangedError,
} from './apiErrors';
import {
  fetchWithTimeout,
  type HttpFailure,
  type HttpRequest,
  type HttpResponse,
} from './fetchWithTimeout';
import { classify401, readLoginRequired, toApiError } from './refusal';
import { deviceHeaders, signedHeaders } from './requestHeaders';
import { noteServerTime, serverNowMs } from './serverClock';
import { checkServer, waitForServer } from './serverReturn';

export type ApiRequestOptions = Omit<HttpRequest, 'headers'> & {
  headers?: Record<string, string>;
  /** The body, sent as JSON. */
  json?: unknown;
  /** Sends no token, and ignores a new one in the response. */
  anonymous?: boolean;
  /** For an anonymous request: the token of a player who is not signed in on this device. */
  playerToken?: string;
  /** The response body is ignored and may be empty. */
  noContent?: boolean;
  /** Parses the response body instead of `JSON.parse`. */
  parse?: (text: string) => unknown;
  /**
   * The server carries out this change only once, even if it receives it several times. So it can
   * be retried when the result is unknown.
   */
  repeatable?: boolean;
  /**
   * False for a request that the app repeats on its own. The login wall then stays closed if the
   * server asks for an account.
   */
  isAwaited?: () => boolean;
};

/** Reads are retried once. Changes are not, since the server could carry them out twice. */
export const requestLimits = {
  read: { timeoutMs: 12_000, attempts: 2 },
  change: { timeoutMs: 20_000, attempts: 1 },
  retryPauseMs: 700,
  /** After this time the app may show that there is no connection. The request continues. */
  slowMs: 5000,
};

type Call = {
  url: string;
  /** For the log. Without the query, which may contain the player's position. */
  label: string;
  path: string;
  request: HttpRequest & { method: string; headers: Headers };
  anonymous: boolean;
  playerToken?: string;
  repeatable: boolean;
  isAwaited: () => boolean;
  /**
   * Identity of the session that sent the request. Null before the first sign-in; the request then
   * belongs to the first player who signs in.
   */
  player: number | null;
};

type Answer = HttpResponse & {
  /** The token that was sent with the request. */
  sentToken: string | null;
  /** "<status> <ms>ms<tag>" for the log. */
  summary: string;
};

let replaceRefusedGuest: ((refusedToken: string) => void) | null = null;

/** `handler` is called when the server rejects a guest's token. */
export function setGuestSessionRejectedHandler(handler: (refusedToken: string) => void): void {
  replaceRefusedGuest = handler;
}

let readMe = (): Promise<unknown> => request('/v1/me', {});

/**
 * `read` requests `/v1/me` and uses the response, which may contain news that the server sends only
 * once.
 */
export function setMeReader(read: () => Promise<unknown>): void {
  readMe = read;
}

/**
 * Sends a request to the game server and returns the parsed response. Throws an `ApiError` for an
 * error response, a `NetworkError` without a response, and a `PlayerChangedError` if the player has
 * changed meanwhile.
 */
export async function apiRequest<Result>(
  path: string,
  options: ApiRequestOptions = {},
): Promise<Result> {
  try {
    return await request(path, options);
  } catch (error) {
    if (!options.signal?.aborted) followFailure(path, error);
    throw error;
  }
}

/** `/v1/me` always exists and is always allowed: if it fails too, the server is away. */
function followFailure(path: string, error: unknown): void {
  if (!mayBeAway(error)) return;
  if (path === '/v1/me') void waitForServer(askServer);
  else void checkServer(askServer);
}

/** While the server restarts, some proxies respond with 404 instead. */
const mayBeAway = (error: unknown): boolean => mayReadLater(error) || isServerAway(error);

/** Resolves to false if the server is away. An error such as 403 shows that it responds. */
const askServer = (): Promise<boolean> =>
  readMe().then(
    () => true,
    // After a change of player, it is unknown whether the server would have responded.
    (error) => !mayBeAway(error) && !(error instanceof PlayerChangedError),
  );

async function request<Result>(path: string, options: ApiRequestOptions): Promise<Result> {
  const call = await prepare(path, options);
  const answer = await whilePlayerStays(call, sendWithToken(call));
  const logLine = `${call.label} ${answer.summary}`;
  if (answer.status < 200 || answer.status > 299) {
    logWalk('api', `${logLine} ${answer.text.slice(0, 300)}`);
    const refusal = toApiError(answer, call.url, config.apiUrl);
    followRefusal(call, answer, refusal);
    const code = refusal.code ? ` ${refusal.code}` : '';
    logWalk('api', `${logLine}${code} ${refusal.message.slice(0, 80)}`);
    throw refusal;
  }
  logWalk('api', logLine);
  return options.noContent ? (undefined as Result) : parse(answer, call.url, options.parse);
}

async function prepare(path: string, options: ApiRequestOptions): Promise<Call> {
  const {
    json,
    anonymous = false,
    playerToken,
    noContent: _,
    parse: __,
    repeatable = false,
    isAwaited = () => true,
    headers: given,
    method,
    ...request
  } = options;
  const { identity } = useSession.getState();
  const headers = await deviceHeaders(given);
  if (json !== undefined) {
    headers.set('Content-Type', 'application/json');
    request.body = JSON.stringify(json, (_, value) => toWireId(value));
  }
  const verb = (method ?? 'GET').toUpperCase();
  return {
    url: config.apiUrl + path,
    label: `${verb} ${path.split('?')[0]}`,
    path,
    request: { ...request, method: verb, headers },
    anonymous,
    playerToken,
    repeatable,
    isAwaited,
    player: identity || null,
  };
}

/**
 * Repeats a request that was rejected only for its token: the server has not carried it out. Either
 * it was sent before the sign-in at app start had finished, or the session has a newer token.
 */
async function sendWithToken(call: Call): Promise<Answer> {
  const verdictOf = (answer: Answer) =>
    answer.status === 401
      ? classify401(call.path, toApiError(answer, call.url, config.apiUrl).code)
      : 'none';

  const answer = await send(call, '');
  const verdict = verdictOf(answer);
  if (verdict === 'clear-session' && isOutdated(answer.sentToken)) {
    logWalk('api', `${call.label} 401 for an outdated token, sent again`);
    return send(call, ' new-token');
  }
  if (verdict !== 'resend-once') return answer;
  logWalk('api', `${call.label} 401 AUTH_REQUIRED — запрос ушёл без токена, переотправка`);
  const second = await send(call, ' auth-resend');
  if (verdictOf(second) === 'resend-once') {
    logWalk('api', `${call.label} 401 AUTH_REQUIRED и после переотправки — сессию не трогаем`);
  }
  return second;
}

function isOutdated(token: string | null): boolean {
  const { accessToken } = useSession.getState();
  return token !== null && accessToken !== null && token !== accessToken;
}

async function send(call: Call, sendTag: string): Promise<Answer> {
  checkPlayer(call);
  const sentToken = call.anonymous ? null : useSession.getState().accessToken;
  const request = {
    ...call.request,
    headers: signedHeaders(call.request.headers, call.playerToken ?? sentToken, call.anonymous),
  };
  const isRead = request.method === 'GET' || request.method === 'HEAD';
  const { timeoutMs } = isRead ? requestLimits.read : requestLimits.change;
  const { attempts } = isRead || call.repeatable ? requestLimits.read : requestLimits.change;

  for (let attempt = 1; ; attempt += 1) {
    const startedAt = monotonicNow();
    const outcome = await fetchWithTimeout(call.url, request, timeoutMs);
    const tag = `${Math.round(monotonicNow() - startedAt)}ms${sendTag}${attempt > 1 ? ' retry' : ''}`;
    checkPlayer(call);
    if ('status' in outcome) {
      noteServerTime(outcome.headers.get('date'));
      const answer = { ...outcome, sentToken, summary: `${outcome.status} ${tag}` };
      takeRenewedToken(call, answer);
      // After a server error (5xx) the change may or may not have been made.
      if (attempt >= attempts || !call.repeatable || outcome.status < 500) return answer;
    } else {
      logFailure(call, outcome, tag);
      if (attempt >= attempts || outcome.reason === 'aborted') throw networkError(call, outcome);
    }
    await new Promise((resume) => setTimeout(resume, requestLimits.retryPauseMs));
    checkPlayer(call);
  }
}

const playerChanged = ({ label }: Call) =>
  new PlayerChangedError(`${label}: the player has changed`);

function checkPlayer(call: Call): void {
  const { identity } = useSession.getState();
  if (call.anonymous) return;
  call.player ??= identity || null;
  if (call.player === null || call.player === identity) return;
  logWalk('api', `${call.label} dropped, the player has changed`);
  throw playerChanged(call);
}

/**
 * Rejects as soon as the player signs out, so that the caller has finished before another player
 * signs in. The request itself is not aborted, since its player wanted it.
 */
function whilePlayerStays<Result>(call: Call, response: Promise<Result>): Promise<Result> {
  if (call.anonymous) return response;
  let stop = () => {};
  const playerLeaves = new Promise<never>((_, reject) => {
    stop = onPlayerChange(() => reject(playerChanged(call)));
  });
  return Promise.race([response, playerLeaves]).finally(stop);
}

function logFailure(call: Call, { reason, error }: HttpFailure, tag: string): void {
  const what =
    reason === 'timeout'
      ? `timeout ${tag}`
      : `network-fail ${tag} ${error.name}: ${error.message.slice(0, 120)}`;
  logWalk('api', `${call.label} ${what}`);
}

function networkError(call: Call, { reason, error }: HttpFailure): NetworkError {
  const messages = {
    timeout: 'Сервер не ответил вовремя. Похоже на слабый сигнал сети.',
    unreachable: 'Нет связи с сервером. Проверь сеть и повтори.',
    aborted: error.message || 'Request aborted',
  };
  return new NetworkError(messages[reason], call.url);
}

/**
 * Only if the session still has the token that was sent. Otherwise the new token belongs to an
 * earlier session.
 */
function takeRenewedToken(call: Call, { sentToken, headers }: Answer): void {
  const { accessToken, setAccessToken } = useSession.getState();
  if (!sentToken || sentToken !== accessToken) return;
  const renewed = readRotatedAccessToken((name) => headers.get(name), accessToken, serverNowMs());
  if (!renewed) return;
  setAccessToken(renewed.token);
  renewStoredAccessToken(sentToken, renewed.token).catch((error: Error) =>
    logWalk('auth', `token rotated, но не сохранился: ${error.message}`),
  );
  const lifetime = renewed.expiresInSec === null ? '' : ` expiresIn=${renewed.expiresInSec}s`;
  logWalk('auth', `token rotated on ${call.label.split(' ')[1]}${lifetime}`);
}

/**
 * Handles errors that affect more than the request: an ended session, or an action that needs an
 * account.
 */
function followRefusal(call: Call, { sentToken, status }: Answer, { code, body }: ApiError): void {
  const session = useSession.getState();
  const isOver = status === 401 && classify401(call.path, code) === 'clear-session';
  if (isOver && sentToken && sentToken === session.accessToken) {
    if (code === 'USER_NOT_FOUND' && !session.linking && isDeletionOpen()) {
      // The player was deleted in an earlier session of the app, or by a request whose response was
      // lost.
      void forgetDeletedPlayer();
    } else if (session.accountKind === 'guest' && replaceRefusedGuest) {
      replaceRefusedGuest(sentToken);
    } else if (!session.linking) {
      session.signOutWithReason('expired');
      void clearStoredSession();
    }
  }
  const wall = readLoginRequired(status, body);
  if (!wall || !call.isAwaited()) return;
  logWalk('auth', `login required, retry=${wall.retry?.action ?? 'none'}`);
  openLoginWall(wall.retry);
}

function parse<Result>({ text, status }: HttpResponse, url: string, read = JSON.parse): Result {
  if (text.trim() === '') {
    throw new Error(
      `Пустой ответ от API (${status}) по адресу ${url}. Проверьте, что запрос доходит до игрового сервера ` +
        `(${config.apiUrl}/health), и повторите.`,
    );
  }
  try {
    return read(text) as Result;
  } catch {
    throw new Error(`Ответ API не JSON (${url}): ${text.slice(0, 200)}`);
  }
}
