import { CryptoDigestAlgorithm, digest, getRandomBytes } from 'expo-crypto';
import type { RandomBytes, Sha256Hex } from './cryptoTypes';
import { toHex } from './hex';

export const randomBytes: RandomBytes = (count) => getRandomBytes(count);

export const sha256Hex: Sha256Hex = async (bytes) =>
  toHex(new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, new Uint8Array(bytes))));
