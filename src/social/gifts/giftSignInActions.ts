import { requestSignIn, SIGN_IN_NEED_TRIGGER } from '@/asks/askOutcomeActions';
import { useLoginRetryHandler } from '@/session/loginWall';
import { textOrNull } from '../capturedCode';

const GIFT_WALL_ACTION = 'gift';

/** The gift that a guest wanted to give before signing in. */
type GiftRetry = { cardId: string | null; sampleId: string | null };

/** Only accounts can give: a guest signs in first, then continues. */
export const requestGiftSignIn = (params: Partial<GiftRetry> = {}) =>
  requestSignIn(SIGN_IN_NEED_TRIGGER, GIFT_WALL_ACTION, params);

/** Continues a guest's gift after sign-in. */
export const useGiftLoginRetry = (goOn: (retry: GiftRetry) => void) =>
  useLoginRetryHandler(GIFT_WALL_ACTION, ({ params }) =>
    goOn({ cardId: textOrNull(params.cardId), sampleId: textOrNull(params.sampleId) }),
  );
