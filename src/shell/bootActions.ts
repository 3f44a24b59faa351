import { initWalkLog } from '@/foundation/walkLog';
import { checkOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { setupI18n } from '@/i18n/i18n';
import { startNotifPermissionProbe } from '@/notifications/notifPermissionActions';
import { completeBrowserSignIn, links } from '@/platform/links/links';
import { useSession } from '@/session/sessionStore';
import { startSession } from '@/signIn/sessionStartActions';
import { captureLinkedCode } from '@/social/linkedCodeActions';

/** What runs once when the app's code loads, before anything is drawn. The order matters. */
export function boot(): void {
  completeBrowserSignIn();
  setupI18n();
  // Before the session: on a dead network it takes its time, and the app may be closed by then.
  captureLinkedCode(links.opening());
  initWalkLog();
  startNotifPermissionProbe();
  // Both have their answers, if they can, before the first screen asks for them.
  void checkOnboardingGate();
  // Hot reload comes here again in the middle of a game, which goes on.
  if (!useSession.getState().sessionHydrated) void startSession();
}
