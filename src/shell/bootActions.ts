import { accountApi } from '@/api/accountApi';
import { setGuestSessionRejectedHandler, setMeReader } from '@/api/apiRequest';
import { initWalkLog } from '@/foundation/walkLog';
import { checkOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { setupI18n } from '@/i18n/i18n';
import { startNotifPermissionProbe } from '@/notifications/notifPermissionActions';
import { completeBrowserSignIn, links } from '@/platform/links/links';
import { endLostTouches } from '@/platform/lostTouches/lostTouches';
import { useSession } from '@/session/sessionStore';
import { replaceGuestToken } from '@/signIn/guestSessionActions';
import { startSession } from '@/signIn/sessionStartActions';
import { captureLinkedCode } from '@/social/linkedCodeActions';

/** Runs once when the app's code loads, before the first render. The order matters. */
export function boot(): void {
  completeBrowserSignIn();
  setupI18n();
  // Before the session, which takes long on a bad network: the app may be closed before it is
  // ready.
  captureLinkedCode(links.opening());
  initWalkLog();
  startNotifPermissionProbe();
  endLostTouches();
  // Started early, so that both results are usually ready for the first screen.
  void checkOnboardingGate();
  setGuestSessionRejectedHandler(replaceGuestToken);
  setMeReader(accountApi.getMe);
  // Hot reload runs this again during a game, which must continue.
  if (!useSession.getState().sessionHydrated) void startSession();
}
