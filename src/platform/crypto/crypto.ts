import { getRandomBytes } from 'expo-crypto';

/** Bytes from the phone's cryptographic random source. */
export type RandomBytes = (count: number) => Uint8Array;

export const randomBytes: RandomBytes = (count) => getRandomBytes(count);
