import type { ApiErrorBody } from '@/contract/errorBody';
import { fieldsOf } from '@/contract/fieldsOf';
import type { LoginRetry } from '@/session/loginWall';
import { ApiError, LOGIN_REQUIRED } from './apiErrors';
import type { HttpAnswer } from './exchange';

type SessionVerdict = 'none' | 'resend-once' | 'clear-session';

/** What a 401 says about the session. The sign-in calls use the status for reasons of their own. */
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
  const { action, ...params } = fieldsOf(body.retry);
  return { retry: typeof action === 'string' && action ? { action, params } : null };
}

function parseBody(text: string): ApiErrorBody | null {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}

const textOr = <Other>(value: unknown, other: Other) =>
  typeof value === 'string' && value !== '' ? value : other;

const notOurServer = (url: string, server: string) =>
  `HTTP 404 по адресу ${url}. Проверьте ${server}/health: он должен ответить JSON-объектом с полем ok. ` +
  'Если /health отвечает, а адреса /v1/… дают 404, пересоберите и перезапустите сервер. ' +
  'В настройке базового адреса стоит только база, без /v1.';

function messageOf(answer: HttpAnswer, body: ApiErrorBody | null): string {
  if (body?.error === 'BAD_BODY' && body.details !== undefined && !textOr(body.message, '')) {
    return `Запрос отклонён (400): ${JSON.stringify(body.details)}`;
  }
  return textOr(body?.message, answer.text || answer.statusText);
}

function withRetryAfter(answer: HttpAnswer, body: ApiErrorBody | null): ApiErrorBody | null {
  const seconds = Number.parseInt(answer.headers.get('retry-after') ?? '', 10);
  if (answer.status !== 429 || Number.isNaN(seconds)) return body;
  return { ...body, retryAfterSec: body?.retryAfterSec ?? seconds };
}

/** The error that stands for an answer outside 200 to 299. */
export function readRefusal(answer: HttpAnswer, url: string, server: string): ApiError {
  const body = parseBody(answer.text);
  const code = textOr(body?.error, null);
  const message =
    answer.status === 404 && !code ? notOurServer(url, server) : messageOf(answer, body);
  return new ApiError(message, answer.status, code, withRetryAfter(answer, body));
}
