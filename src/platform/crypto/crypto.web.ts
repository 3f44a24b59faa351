import type { RandomBytes, Sha256Hex } from './cryptoTypes';
import { toHex } from './hex';

export const randomBytes: RandomBytes = (count) => crypto.getRandomValues(new Uint8Array(count));

export const sha256Hex: Sha256Hex = async (bytes) =>
  toHex(new Uint8Array(await crypto.subtle.digest('SHA-256', new Uint8Array(bytes))));
