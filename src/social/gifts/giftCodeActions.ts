import { GIFT_LOCAL_KEY } from '@/foundation/storageKeys';
import { codeCapture } from '../codeCaptureActions';
import { captureGift, parseGiftLocal } from './giftLocal';

export const captureGiftCode = codeCapture({
  key: GIFT_LOCAL_KEY,
  parse: parseGiftLocal,
  length: 8,
  capture: captureGift,
});
