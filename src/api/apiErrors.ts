import { asObject } from '@/contract/asObject';
import type { ApiErrorBody } from '@/contract/errorBody';

export const LOGIN_REQUIRED = 'LOGIN_REQUIRED';

/** The server returned an error response. */
export class ApiError extends Error {
  override name = 'ApiError';
  readonly status: number;
  readonly code: string | null;
  readonly body: ApiErrorBody | null;

  constructor(message: string, status: number, code: string | null, body: ApiErrorBody | null) {
    super(message);
    this.status = status;
    this.code = code;
    this.body = body;
  }

  /** Returns the body's field if it is a finite number. */
  num(key: string): number | null {
    const value = this.field(key);
    return typeof value === 'number' && Number.isFinite(value) ? value : null;
  }

  /** Returns the body's field if it is a text that is not empty. */
  str(key: string): string | null {
    const value = this.field(key);
    return typeof value === 'string' && value !== '' ? value : null;
  }

  private field(key: string): unknown {
    return asObject(this.body)[key];
  }
}

/** There was no response: no connection, a timeout, or aborted by the caller. */
export class NetworkError extends Error {
  override name = 'NetworkError';
  readonly url: string;

  constructor(message: string, url: string) {
    super(message);
    this.url = url;
  }
}

/**
 * The player who sent the request has signed out, or another one has signed in. The response was
 * dropped.
 */
export class PlayerChangedError extends Error {
  override name = 'PlayerChangedError';
}

/**
 * The server rejected the request (status below 500). After any other error, it may still have
 * carried out the request.
 */
export const isClientError = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status < 500;

/**
 * True if the same read may succeed later. Never repeat a read after any other error response: a 403
 * could open the login wall again.
 */
export const mayReadLater = (error: unknown): boolean =>
  !(error instanceof PlayerChangedError) && (!isClientError(error) || error.status === 401);

/**
 * True for an error response of a busy server, or of a proxy, which sends no code. The 404 of a
 * disabled feature looks the same: only `/v1/me`, which always exists, shows that the server is away.
 */
export const isServerAway = (error: unknown): boolean =>
  isClientError(error) && (error.code === null || error.status === 429);

/** Whether the error is a response with one of these statuses. */
export const isApiStatus = (error: unknown, ...statuses: number[]): error is ApiError =>
  error instanceof ApiError && statuses.includes(error.status);

export function isLoginRequiredError(error: unknown): boolean {
  const { status, code } = asObject(error);
  return status === 403 && code === LOGIN_REQUIRED;
}
