import type { RandomBytes } from './crypto';

export const randomBytes: RandomBytes = (count) => crypto.getRandomValues(new Uint8Array(count));
