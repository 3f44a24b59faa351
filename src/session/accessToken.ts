import { asObject } from '@/contract/asObject';

const ROTATED_TOKEN_HEADER = 'x-access-token';
const ROTATED_TOKEN_EXPIRES_HEADER = 'x-access-token-expires-in';

/** A token this close to its expiry could run out while a request is pending. */
const ACCESS_TOKEN_EXPIRY_SKEW_MS = 60_000;

const partsOf = (token: string) => {
  const parts = token.split('.');
  return parts.length === 3 && parts.every(Boolean) ? parts : null;
};

function decodeBase64Url(text: string): string | null {
  try {
    return atob(text.replace(/=.*$/s, '').replaceAll('-', '+').replaceAll('_', '/'));
  } catch {
    return null;
  }
}

/** Milliseconds since 1970; null if the token has no expiry time. */
export function readAccessTokenExpiryMs(token: string): number | null {
  const payload = decodeBase64Url(partsOf(token)?.[1] ?? '');
  const seconds = Number(payload?.match(/"exp"\s*:\s*(\d{1,15})(?!\d)/)?.[1] ?? 0);
  return seconds > 0 ? seconds * 1000 : null;
}

/** Reads a claim of the token; Google's id tokens use the same names. Null if it is missing. */
export function claimOf(token: string, name: 'sub' | 'email'): string | null {
  try {
    const claims = asObject(JSON.parse(decodeBase64Url(partsOf(token)?.[1] ?? '') ?? ''));
    const claim = claims[name];
    // A server with numeric player ids uses numbers here too.
    const text = typeof claim === 'number' ? String(claim) : claim;
    return typeof text === 'string' && text !== '' ? text : null;
  } catch {
    return null;
  }
}

/** The id of the token's player, which is the same in all of the player's sessions. */
export const subjectOf = (token: string): string | null => claimOf(token, 'sub');

export function isAccessTokenExpired(
  token: string,
  nowMs: number,
  skewMs = ACCESS_TOKEN_EXPIRY_SKEW_MS,
): boolean {
  const expiryMs = readAccessTokenExpiryMs(token);
  return expiryMs !== null && expiryMs - skewMs <= nowMs;
}

/**
 * The renewed token from a response's headers. Null if it is malformed, expired or already in use.
 */
export function readRotatedAccessToken(
  getHeader: (name: string) => string | null | undefined,
  currentToken: string | null,
  nowMs: number,
): { token: string; expiresInSec: number | null } | null {
  const token = getHeader(ROTATED_TOKEN_HEADER)?.trim() ?? '';
  if (!partsOf(token) || isAccessTokenExpired(token, nowMs) || token === currentToken) return null;
  const seconds = Number.parseInt(getHeader(ROTATED_TOKEN_EXPIRES_HEADER) ?? '', 10);
  return { token, expiresInSec: seconds > 0 ? seconds : null };
}
