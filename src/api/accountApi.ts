import type { AuthAnswer, GuestKeys, MeAnswer } from '@/contract/account';
import type { AskOutcome } from '@/contract/guidance';
import type { GameNameChoice, PushRegistration, WalkCallChange } from '@/contract/profile';
import { applyMeAccountKind, useSession } from '@/session/sessionStore';
import { applyResponse } from './applyResponse';
import { get, post, put, remove } from './client';
import { albumReadTicket, applyMeAlbum } from './stores/albumStore';
import { useFastScanStore } from './stores/fastScanStore';
import { applyMeInviteGifts } from './stores/inviteGiftStore';
import { applyMeNewbieWeek, newbieWeekReadTicket } from './stores/newbieWeekStore';
import { useRelaxedRangeStore } from './stores/relaxedRangeStore';
import { applyMeScanCharge, scanChargeReadTicket } from './stores/scanChargeStore';
import { applyScannerState, scannerLookTicket } from './stores/scannerStore';
import { applyMeStarterKit, starterKitReadTicket } from './stores/starterKitStore';
import { applyMeWalkTask, walkTaskReadTicket } from './stores/walkTaskStore';

const shortestIdToken = 50;

async function getMe(): Promise<MeAnswer> {
  const { identity, accountKind } = useSession.getState();
  const look = scannerLookTicket();
  const album = albumReadTicket();
  const walkTask = walkTaskReadTicket();
  const charge = scanChargeReadTicket();
  const kit = starterKitReadTicket();
  const week = newbieWeekReadTicket();
  const me = await get('/v1/me');
  applyResponse({
    relaxedRange: () =>
      useRelaxedRangeStore.getState().setGrant(me.admin?.scanRangeRadiusM ?? null),
    fastScan: () => useFastScanStore.getState().applyGrant(Boolean(me.admin)),
    scanner: () => applyScannerState(me.scanner, look),
    album: () => applyMeAlbum(me.album, album),
    walkTask: () => applyMeWalkTask(me.walkTask, walkTask),
    scanCharge: () => applyMeScanCharge(me.scanCharge, charge),
    accountKind: () => {
      // Ignored if the guest has linked an account since the request was sent.
      if (useSession.getState().accountKind === accountKind) {
        applyMeAccountKind(me.user.guest, identity);
      }
    },
    starterKit: () => applyMeStarterKit(me.starterKit, me.user.guestDemoEnded, kit),
    newbieWeek: () => applyMeNewbieWeek(me.newbieWeek, week),
    invite: () => applyMeInviteGifts(me.invite),
  });
  return me;
}

/**
 * Without a Google configuration, the sign-in libraries may return something other than a token.
 */
async function signInWithGoogle(idToken: unknown): Promise<AuthAnswer> {
  const token = typeof idToken === 'string' ? idToken.trim() : '';
  if (token.split('.').length < 3 || token.length < shortestIdToken) {
    throw new Error(
      'Google не вернул id_token (JWT). Проверьте OAuth Client ID в Google Cloud, SHA-1 для Android и package name.',
    );
  }
  return post('/v1/auth/google', { body: { idToken: token }, anonymous: true });
}

export const accountApi = {
  getMe,
  signInGuest: (keys: GuestKeys) => post('/v1/auth/guest', { body: keys, anonymous: true }),
  signInWithGoogle,
  /** Links the current guest, or the guest with `guestToken`. */
  linkGuestGoogle: (idToken: string, guestToken?: string) =>
    post('/v1/auth/google/link', {
      body: { idToken: idToken.trim() },
      ...(guestToken && { anonymous: true, playerToken: guestToken }),
    }),
  deleteAccount: () => remove('/v1/me', { noContent: true, repeatable: true }),

  registerPushToken: (registration: PushRegistration) =>
    post('/v1/me/push-token', { body: registration, noContent: true }),
  deletePushToken: (token: string) =>
    remove('/v1/me/push-token', { body: { token }, noContent: true }),
  probeServerPush: (delaySec: number) => post('/v1/me/push-token/test', { body: { delaySec } }),
  getWalkCall: () => get('/v1/me/walk-call'),
  putWalkCall: (change: WalkCallChange) => put('/v1/me/walk-call', { body: change }),

  getGameNameOptions: () => get('/v1/me/game-name/options'),
  chooseGameName: (choice: GameNameChoice) => post('/v1/me/game-name', { body: choice }),
  markGameNameRenamedSeen: () => post('/v1/me/game-name/renamed-seen', { noContent: true }),
  postAskOutcome: (outcome: AskOutcome) => post('/v1/me/asks/outcome', { body: outcome }),
};
