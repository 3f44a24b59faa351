import { createHash } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';

export type LoggedRequest = {
  at: string;
  method: string;
  /** Includes the query. */
  path: string;
  headers: Record<string, unknown>;
  body: unknown;
  /** Null while the request is pending, and if the connection was dropped. */
  status: number | null;
};

const keptRequests = 500;
const secretFields = new Set(['deviceSecret', 'idToken', 'token']);

/** A short hash, so that secrets can be compared without showing them. */
const fingerprint = (secret: string): string =>
  `#${createHash('sha256').update(secret).digest('hex').slice(0, 12)}`;

const mostLetters = 1000;

/** Replaces secrets, and long strings such as images, which would fill the memory. */
function forLog(body: unknown): unknown {
  if (typeof body !== 'object' || body === null || Array.isArray(body)) return body;
  return Object.fromEntries(
    Object.entries(body).map(([key, value]) => {
      if (typeof value !== 'string') return [key, value];
      const hidden = secretFields.has(key) || value.length > mostLetters;
      return [key, hidden ? fingerprint(value) : value];
    }),
  );
}

export function createRequestLog() {
  const entries: LoggedRequest[] = [];
  return {
    entries,
    begin: (method: string, path: string, headers: IncomingHttpHeaders): LoggedRequest => {
      const authorization = headers.authorization?.replace(/^Bearer (.+)$/i, (_, token: string) =>
        fingerprint(token),
      );
      const entry: LoggedRequest = {
        at: new Date().toISOString(),
        method,
        path,
        headers: { ...headers, ...(authorization ? { authorization } : {}) },
        body: undefined,
        status: null,
      };
      entries.push(entry);
      if (entries.length > keptRequests) entries.shift();
      return entry;
    },
    noteBody: (entry: LoggedRequest, body: unknown) => {
      entry.body = forLog(body);
    },
  };
}

export type RequestLog = ReturnType<typeof createRequestLog>;
