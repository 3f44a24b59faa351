import { ToastHost } from '@/foundation/ui/ToastHost';
import { LoginWallHost } from '@/session/LoginWallHost';
import { SignInFollowUpHost } from '@/session/SignInFollowUpHost';
import { SignInSheetHost } from '@/session/SignInSheetHost';
import { ActivityLogHydrator } from '@/walks/ActivityLogHydrator';
import { HomeHoldGate } from './HomeHoldGate';
import { WalkSummaryWatcher } from './WalkSummaryWatcher';

/**
 * What lies over every screen, and watches while the app is open. Toasts come last, so that one raised
 * on a pushed screen is seen there.
 */
export function LaterHosts() {
  return (
    <>
      <ActivityLogHydrator />
      <WalkSummaryWatcher />
      <HomeHoldGate />
      <LoginWallHost />
      <SignInSheetHost />
      <SignInFollowUpHost />
      <ToastHost />
    </>
  );
}
