import { type ApiErrorBody, apiErrorBody } from '@/contract/errorBody';
import type { LoginRetry } from '@/session/loginWall';
import { ApiError, LOGIN_REQUIRED } from './apiErrors';
import type { HttpResponse } from './fetchWithTimeout';

type SessionVerdict = 'none' | 'resend-once' | 'clear-session';

/** Returns what a 401 means for the session. Sign-in endpoints use this status for other errors. */
export function classify401(path: string, code: string | null): SessionVerdict {
  if (!path.startsWith('/v1/') || path.startsWith('/v1/auth/')) return 'none';
  if (code === 'AUTH_REQUIRED') return 'resend-once';
  if (code === 'INVALID_ACCESS_TOKEN' || code === 'USER_NOT_FOUND') return 'clear-session';
  return 'none';
}

export function readLoginRequired(
  status: number,
  body: ApiErrorBody | null,
): { retry: LoginRetry | null } | null {
  if (status !== 403 || body?.error !== LOGIN_REQUIRED) return null;
  if (!body.retry) return { retry: null };
  const { action, ...params } = body.retry;
  return { retry: { action, params } };
}

function parseBody(text: string): ApiErrorBody | null {
  try {
    return apiErrorBody.read(JSON.parse(text)) ?? null;
  } catch {
    return null;
  }
}

const notOurServer = (url: string, server: string) =>
  `HTTP 404 по адресу ${url}. Проверьте ${server}/health: он должен ответить JSON-объектом с полем ok. ` +
  'Если /health отвечает, а адреса /v1/… дают 404, пересоберите и перезапустите сервер. ' +
  'В настройке базового адреса стоит только база, без /v1.';

function messageOf(answer: HttpResponse, body: ApiErrorBody | null): string {
  if (body?.error === 'BAD_BODY' && body.details !== undefined && !body.message) {
    return `Запрос отклонён (400): ${JSON.stringify(body.details)}`;
  }
  return body?.message || answer.text || answer.statusText;
}

function withRetryAfter(answer: HttpResponse, body: ApiErrorBody | null): ApiErrorBody | null {
  const seconds = Number.parseInt(answer.headers.get('retry-after') ?? '', 10);
  if (answer.status !== 429 || Number.isNaN(seconds)) return body;
  return { ...body, retryAfterSec: body?.retryAfterSec ?? seconds };
}

/** Converts a response with a status outside 200–299 to an error. */
export function toApiError(answer: HttpResponse, url: string, server: string): ApiError {
  const body = parseBody(answer.text);
  const code = body?.error || null;
  const message =
    answer.status === 404 && !code ? notOurServer(url, server) : messageOf(answer, body);
  return new ApiError(message, answer.status, code, withRetryAfter(answer, body));
}
