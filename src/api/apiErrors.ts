import type { ApiErrorBody } from '@/contract/errorBody';
import { fieldsOf } from '@/contract/fieldsOf';

export const LOGIN_REQUIRED = 'LOGIN_REQUIRED';

/** The server answered, and refused. */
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

  /** The body's field when it is a finite number. */
  num(key: string): number | null {
    const value = this.field(key);
    return typeof value === 'number' && Number.isFinite(value) ? value : null;
  }

  /** The body's field when it is a text that says something. */
  str(key: string): string | null {
    const value = this.field(key);
    return typeof value === 'string' && value !== '' ? value : null;
  }

  private field(key: string): unknown {
    return fieldsOf(this.body)[key];
  }
}

/** No answer came: no connection, too slow, or given up by the caller. */
export class NetworkError extends Error {
  override name = 'NetworkError';
  readonly url: string;

  constructor(message: string, url: string) {
    super(message);
    this.url = url;
  }
}

/** The player who asked has signed out or been replaced; the answer is nobody's and was dropped. */
export class PlayerChangedError extends Error {
  override name = 'PlayerChangedError';
}

/** The server has decided against it. Without an answer, or with a fault of its own, it may have acted. */
export const isRefused = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status < 500;

/** The server answered with one of these. */
export const isApiStatus = (error: unknown, ...statuses: number[]): error is ApiError =>
  error instanceof ApiError && statuses.includes(error.status);

export function isLoginRequiredError(error: unknown): boolean {
  const { status, code } = fieldsOf(error);
  return status === 403 && code === LOGIN_REQUIRED;
}
