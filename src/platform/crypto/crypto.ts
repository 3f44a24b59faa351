import { getRandomBytes } from 'expo-crypto';
import type { RandomBytes } from './cryptoTypes';

export const randomBytes: RandomBytes = (count) => getRandomBytes(count);
