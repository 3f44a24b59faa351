import { requestSignIn, SIGN_IN_NEED_TRIGGER } from '@/asks/askOutcomeActions';
import { useLoginRetryHandler } from '@/session/loginWall';
import { textOrNull } from '../capturedCode';

export const GIFT_WALL_ACTION = 'gift';

/** What a guest wanted to give. */
type GiftRetry = { cardId: string | null; sampleId: string | null };

/** Only accounts give: a guest signs in first, and goes on from there. */
export const requestGiftSignIn = (params: Partial<GiftRetry> = {}) =>
  requestSignIn(SIGN_IN_NEED_TRIGGER, GIFT_WALL_ACTION, params);

/** For the screen on which a guest wanted to give something. */
export const useGiftLoginRetry = (goOn: (retry: GiftRetry) => void) =>
  useLoginRetryHandler(GIFT_WALL_ACTION, ({ params }) =>
    goOn({ cardId: textOrNull(params.cardId), sampleId: textOrNull(params.sampleId) }),
  );
