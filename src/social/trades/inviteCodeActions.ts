import { INVITE_LOCAL_KEY } from '@/foundation/storageKeys';
import { codeCapture } from '../codeCaptureActions';
import { captureInvite, parseInviteLocal } from './inviteLocal';

export const captureInviteCode = codeCapture({
  key: INVITE_LOCAL_KEY,
  parse: parseInviteLocal,
  length: 6,
  capture: captureInvite,
});
