import { createPublicKey, type JsonWebKey, verify } from 'node:crypto';
import { z } from 'zod';

export type GoogleIdentity = { sub: string; email: string | null; name: string | null };

const claimsSchema = z.object({
  sub: z.string().min(1),
  email: z.string().nullable().default(null),
  name: z.string().nullable().default(null),
  iss: z.string().default(''),
  aud: z.string().optional(),
  exp: z.number().default(0),
});

type SigningKey = JsonWebKey & { kid?: string };

export type GoogleSettings = {
  /** Accepts the unsigned tokens of the browser's three built-in test accounts. */
  acceptStandIn: boolean;
  /** The client id for which tokens must be issued. Without one, all Google tokens are rejected. */
  clientId: string | null;
  fetchKeys(): Promise<SigningKey[]>;
};

const standInIssuer = 'dev-stand-in';
const googleIssuers = new Set(['accounts.google.com', 'https://accounts.google.com']);
const keysUrl = 'https://www.googleapis.com/oauth2/v3/certs';
const keysTimeoutMs = 5000;

export async function fetchGoogleKeys(): Promise<SigningKey[]> {
  const response = await fetch(keysUrl, { signal: AbortSignal.timeout(keysTimeoutMs) });
  return ((await response.json()) as { keys: SigningKey[] }).keys;
}

function readPart(part: string): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(Buffer.from(part, 'base64url').toString('utf8'));
    return typeof value === 'object' && value !== null ? { ...value } : {};
  } catch {
    return {};
  }
}

async function isSignedByGoogle(token: string, kid: unknown, settings: GoogleSettings) {
  const key = (await settings.fetchKeys()).find((item) => item.kid === kid);
  if (!key) return false;
  const signatureAt = token.lastIndexOf('.');
  return verify(
    'RSA-SHA256',
    Buffer.from(token.slice(0, signatureAt)),
    createPublicKey({ key, format: 'jwk' }),
    Buffer.from(token.slice(signatureAt + 1), 'base64url'),
  );
}

/** The account of a Google id token, or null if the token is invalid. */
export async function googleIdentity(
  token: string,
  settings: GoogleSettings,
): Promise<GoogleIdentity | null> {
  const [headPart = '', claimsPart = '', signature] = token.split('.');
  const claims = claimsSchema.safeParse(readPart(claimsPart));
  if (!claims.success) return null;
  const { iss, aud, exp, ...identity } = claims.data;
  if (iss === standInIssuer) {
    const isOurs = settings.acceptStandIn && signature === 'unsigned';
    return isOurs ? { ...identity, sub: `${standInIssuer}:${identity.sub}` } : null;
  }
  const isMeantForUs =
    settings.clientId !== null &&
    aud === settings.clientId &&
    googleIssuers.has(iss) &&
    exp * 1000 > Date.now();
  const { kid, alg } = readPart(headPart);
  return isMeantForUs && alg === 'RS256' && (await isSignedByGoogle(token, kid, settings))
    ? identity
    : null;
}
