import { createHash, timingSafeEqual } from 'node:crypto';

/** Device secrets are long random numbers, so a fast hash is as safe as a slow one. */
export const secretHash = (secret: string): string =>
  createHash('sha256').update(secret).digest('hex');

export const secretMatches = (secret: string, hash: string | null): boolean =>
  hash !== null && timingSafeEqual(Buffer.from(secretHash(secret)), Buffer.from(hash));
