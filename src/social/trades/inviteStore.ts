import { INVITE_LOCAL_KEY } from '@/foundation/storageKeys';
import { createCodeStore } from '../createCodeStore';
import { normalizeInviteCode } from './inviteCodes';
import { captureInvite, parseInviteLocal } from './inviteLocal';

export const { useStore: useInviteStore, captureCode: captureInviteCode } = createCodeStore({
  key: INVITE_LOCAL_KEY,
  parse: parseInviteLocal,
  normalize: normalizeInviteCode,
  capture: captureInvite,
});
