import { accountApi } from '@/api/accountApi';
import { isApiStatus, isRefused, PlayerChangedError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { sealPlayerStorage } from '@/foundation/storageSeal';
import { logWalk } from '@/foundation/walkLog';
import { eraseDeletedPlayer, noteDeletion } from '@/session/deletedPlayer';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { dropSharedPictures } from '@/share/captureActions';
import { signOutNativeGoogle } from '@/signIn/nativeGoogleActions';

/** How long the farewell stays by itself. */
export const DELETED_PURGE_DELAY_MS = 2400;

type Deletion = {
  phase: 'idle' | 'pending' | 'done';
  /** The last try has deleted nothing, as far as the phone knows. */
  failed: boolean;
};

const none: Deletion = { phase: 'idle', failed: false };
export const useDeletion = createPlayerStore(none);

const isGone = (error: unknown) => isApiStatus(error, 401) && error.code === 'USER_NOT_FOUND';

/** A player whom the server no longer knows is deleted: the response to an earlier request was lost. */
async function requestAccountDeletion(): Promise<void> {
  await accountApi.deleteAccount().catch((error: unknown) => {
    if (!isGone(error)) throw error;
  });
}

/** Every step runs, whatever becomes of the one before. The log is told last: one of them erases it. */
async function inSteps(steps: Record<string, () => unknown>): Promise<void> {
  const failures: string[] = [];
  for (const [name, step] of Object.entries(steps)) {
    try {
      await step();
    } catch (error) {
      const reason = String(error).slice(0, 160);
      failures.push(`delete-account: шаг ${name} не выполнен — ${reason}`);
    }
  }
  for (const failure of failures) logWalk('auth', failure);
}

let endFarewell = () => {};

/** The player has read the farewell. */
export const leaveFarewell = (): void => endFarewell();

// Whoever signs out meanwhile does not come back to it: the phone is cleared before another player signs in.
onPlayerChange(leaveFarewell);

/**
 * Deletes the player on the server, then at once whatever the phone has stored: it may be closed during
 * the farewell. Until that is over the session stays, and no refusal ends it as an expired one.
 */
export async function startDeletion(): Promise<void> {
  const { identity, linking, setLinking } = useSession.getState();
  if (linking || useDeletion.getState().phase !== 'idle') return;
  useDeletion.setState({ phase: 'pending', failed: false });
  setLinking(true);
  try {
    noteDeletion('asked');
    await requestAccountDeletion();
    noteDeletion('done');
  } catch (error) {
    // Otherwise it may have happened: the next answer that comes will tell.
    if (isRefused(error)) noteDeletion(null);
    setLinking(false);
    // Whoever signed out before the response came is not told, and neither is the next player.
    if (!(error instanceof PlayerChangedError)) {
      useDeletion.setState({ phase: 'idle', failed: true });
    }
    return;
  }
  await sealDeletedAccountSession();
  if (useSession.getState().identity === identity) {
    await new Promise<void>((resolve) => {
      endFarewell = resolve;
      useDeletion.setState({ phase: 'done' });
      setTimeout(resolve, DELETED_PURGE_DELAY_MS);
    });
  }
  await purgeDeletedAccount();
}

function sealDeletedAccountSession(): Promise<void> {
  sealPlayerStorage(true);
  return inSteps({
    cancelInFlightRequests: () => queryClient.cancelQueries(),
    dropSharedPictures,
    // Last: as long as it is not done, the next start goes on with it.
    wipeStoredSession: eraseDeletedPlayer,
  });
}

const purgeDeletedAccount = () =>
  inSteps({
    dropSessionToken: () => useSession.getState().setAccessToken(null),
    awaitScreensUnmounted: () => new Promise((resolve) => setTimeout(resolve, 0)),
    clearQueryCache: () => queryClient.clear(),
    // The game went on during the farewell, and memory holds something of it. Only then may a guest begin.
    clearPlayerTraces: async () => {
      useFastScanStore.getState().applyGrant(false);
      await eraseDeletedPlayer().finally(() => {
        sealPlayerStorage(false);
        useSession.getState().setLinking(false);
      });
    },
    signOutIdentityProvider: signOutNativeGoogle,
  });
