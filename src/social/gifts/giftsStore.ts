import { GIFT_LOCAL_KEY } from '@/foundation/storageKeys';
import { createCodeStore } from '../createCodeStore';
import { normalizeGiftCode } from './giftCodes';
import { captureGift, parseGiftLocal } from './giftLocal';

export const { useStore: useGiftsStore, captureCode: captureGiftCode } = createCodeStore({
  key: GIFT_LOCAL_KEY,
  parse: parseGiftLocal,
  normalize: normalizeGiftCode,
  capture: captureGift,
});
