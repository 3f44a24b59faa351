import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import { chmodSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export const tokenLifetimeS = 30 * 24 * 3600;
/** Responses contain a new token after this fraction of the old one's lifetime. */
const renewAfterShare = 0.5;

type TokenCheck = { playerId: string; renew: boolean };
export type Tokens = {
  issue(playerId: string, nowMs: number, lifetimeS?: number): string;
  /** Null if the token is invalid or expired. */
  check(token: string, nowMs: number): TokenCheck | null;
};

/** The signing key. Created at the first start, and stored only in the data folder. */
export function loadTokenKey(dataDir: string): Buffer {
  const file = join(dataDir, 'token.key');
  if (existsSync(file)) {
    const key = readFileSync(file);
    if (key.length >= 32) return key;
  }
  const key = randomBytes(32);
  writeFileSync(file, key, { mode: 0o600 });
  chmodSync(file, 0o600);
  return key;
}

const head = Buffer.from(JSON.stringify({ alg: 'HS256', typ: 'JWT' })).toString('base64url');

export function createTokens(key: Buffer): Tokens {
  const sign = (text: string) => createHmac('sha256', key).update(text).digest();

  return {
    issue: (playerId, nowMs, lifetimeS = tokenLifetimeS) => {
      const iat = Math.floor(nowMs / 1000);
      // Makes two tokens of the same second different. The app ignores a token that it already has.
      const claims = { sub: playerId, iat, exp: iat + lifetimeS, jti: randomUUID() };
      const text = `${head}.${Buffer.from(JSON.stringify(claims)).toString('base64url')}`;
      return `${text}.${sign(text).toString('base64url')}`;
    },
    check: (token, nowMs) => {
      const [first, claimsPart, signature, ...rest] = token.split('.');
      if (first !== head || !claimsPart || !signature || rest.length > 0) return null;
      const given = Buffer.from(signature, 'base64url');
      const expected = sign(`${first}.${claimsPart}`);
      if (given.length !== expected.length || !timingSafeEqual(given, expected)) return null;
      const claims = JSON.parse(Buffer.from(claimsPart, 'base64url').toString('utf8')) as {
        sub: string;
        iat: number;
        exp: number;
      };
      const nowS = nowMs / 1000;
      if (nowS >= claims.exp) return null;
      const renew = nowS - claims.iat > (claims.exp - claims.iat) * renewAfterShare;
      return { playerId: claims.sub, renew };
    },
  };
}
