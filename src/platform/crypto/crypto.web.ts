import type { RandomBytes } from './cryptoTypes';

export const randomBytes: RandomBytes = (count) => crypto.getRandomValues(new Uint8Array(count));
