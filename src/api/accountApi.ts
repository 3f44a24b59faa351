import type { AuthAnswer, GuestKeys, MeAnswer } from '@/contract/account';
import type { AskOutcome } from '@/contract/guidance';
import type {
  GameNameAnswer,
  GameNameChoice,
  GameNameOptionsAnswer,
  PushProbeAnswer,
  PushRegistration,
  WalkCallChange,
  WalkCallSettings,
} from '@/contract/profile';
import { applyMeAccountKind, useSession } from '@/session/sessionStore';
import { apiRequest } from './apiRequest';
import { foldAnswer } from './foldAnswer';
import { albumReadTicket, applyMeAlbum } from './stores/albumStore';
import { useFastScanStore } from './stores/fastScanStore';
import { applyMeInviteGifts } from './stores/inviteGiftStore';
import { applyMeNewbieWeek, newbieWeekReadTicket } from './stores/newbieWeekStore';
import { useRelaxedRangeStore } from './stores/relaxedRangeStore';
import { applyMeScanCharge, scanChargeReadTicket } from './stores/scanChargeStore';
import { applyScannerState, scannerLookTicket } from './stores/scannerStore';
import { applyMeStarterKit, starterKitReadTicket } from './stores/starterKitStore';
import { applyMeWalkTask, walkTaskReadTicket } from './stores/walkTaskStore';
import { get, post, put, tell } from './verbs';

const shortestIdToken = 50;

async function getMe(): Promise<MeAnswer> {
  const { identity, accountKind } = useSession.getState();
  const look = scannerLookTicket();
  const album = albumReadTicket();
  const walkTask = walkTaskReadTicket();
  const charge = scanChargeReadTicket();
  const kit = starterKitReadTicket();
  const week = newbieWeekReadTicket();
  const me = await get<MeAnswer>('/v1/me');
  foldAnswer({
    relaxedRange: () =>
      useRelaxedRangeStore.getState().setGrant(me.admin?.scanRangeRadiusM ?? null),
    fastScan: () => useFastScanStore.getState().applyGrant(Boolean(me.admin)),
    scanner: () => applyScannerState(me.scanner, look),
    album: () => applyMeAlbum(me.album, album),
    walkTask: () => applyMeWalkTask(me.walkTask, walkTask),
    scanCharge: () => applyMeScanCharge(me.scanCharge, charge),
    accountKind: () => {
      // A guest may have linked an account since the request was sent.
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

const signIn = (path: string, json: object) =>
  apiRequest<AuthAnswer>(path, { method: 'POST', json, anonymous: true });

/** The sign-in libraries may hand over something else when the app is not set up with Google. */
async function signInWithGoogle(idToken: unknown): Promise<AuthAnswer> {
  const token = typeof idToken === 'string' ? idToken.trim() : '';
  if (token.split('.').length < 3 || token.length < shortestIdToken) {
    throw new Error(
      'Google не вернул id_token (JWT). Проверьте OAuth Client ID в Google Cloud, SHA-1 для Android и package name.',
    );
  }
  return signIn('/v1/auth/google', { idToken: token });
}

export const accountApi = {
  getMe,
  signInGuest: (keys: GuestKeys) => signIn('/v1/auth/guest', keys),
  signInWithGoogle,
  /** Links the guest of the session, or the one whose token is given. */
  linkGuestGoogle: (idToken: string, guestToken?: string) =>
    apiRequest<AuthAnswer>('/v1/auth/google/link', {
      method: 'POST',
      json: { idToken: idToken.trim() },
      ...(guestToken && { anonymous: true, playerToken: guestToken }),
    }),
  deleteAccount: () => apiRequest<void>('/v1/me', { method: 'DELETE', noContent: true }),

  registerPushToken: (registration: PushRegistration) => tell('/v1/me/push-token', registration),
  deletePushToken: (token: string) => tell('/v1/me/push-token', { token }, 'DELETE'),
  probeServerPush: (delaySec: number) =>
    post<PushProbeAnswer>('/v1/me/push-token/test', { delaySec }),
  getWalkCall: () => get<WalkCallSettings>('/v1/me/walk-call'),
  putWalkCall: (change: WalkCallChange) => put<WalkCallSettings>('/v1/me/walk-call', change),

  getGameNameOptions: () => get<GameNameOptionsAnswer>('/v1/me/game-name/options'),
  chooseGameName: (choice: GameNameChoice) => post<GameNameAnswer>('/v1/me/game-name', choice),
  markGameNameRenamedSeen: () => tell('/v1/me/game-name/renamed-seen', {}),
  postAskOutcome: (outcome: AskOutcome) => post('/v1/me/asks/outcome', outcome),
};
