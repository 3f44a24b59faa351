import { accountApi } from '@/api/accountApi';
import { isApiStatus, isClientError, PlayerChangedError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { sealPlayerStorage } from '@/foundation/storageSeal';
import { logWalk } from '@/foundation/walkLog';
import { eraseDeletedPlayer } from '@/session/deletedPlayer';
import { isDeletionUnanswered, noteDeletion } from '@/session/deletionFile';
import { onPlayerChange, useSession } from '@/session/sessionStore';
import { dropSharedPictures } from '@/share/captureActions';
import { signOutNativeGoogle } from '@/signIn/nativeGoogleActions';

/** How long the farewell is shown if the player does not close it. */
const DELETED_PURGE_DELAY_MS = 2400;

type Deletion = {
  phase: 'idle' | 'pending' | 'done';
  /** The last attempt has failed, as far as the app can tell. */
  failed: boolean;
};

const none: Deletion = { phase: 'idle', failed: false };
export const useDeletion = createPlayerStore(none);

const isGone = (error: unknown) => isApiStatus(error, 401) && error.code === 'USER_NOT_FOUND';

/** USER_NOT_FOUND means that the player is already deleted, and an earlier response was lost. */
async function requestAccountDeletion(): Promise<void> {
  await accountApi.deleteAccount().catch((error: unknown) => {
    if (!isGone(error)) throw error;
  });
}

/**
 * Runs every step, even if an earlier one has failed. Failures are logged at the end, because one
 * step erases the log.
 */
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

/** Call when the player closes the farewell. */
export const leaveFarewell = (): void => endFarewell();

// End the farewell on sign-out: the device must be cleared before another player signs in.
onPlayerChange(leaveFarewell);

/** Unless `isRefused`, the player may have been deleted: the next response will show it. */
function showFailure(isRefused: boolean): void {
  noteDeletion(isRefused ? null : 'failed');
  useDeletion.setState({ phase: 'idle', failed: true });
}

/** Shows an error if the app was closed during a deletion, and the player is still there. */
export function showInterruptedDeletion(): void {
  if (useDeletion.getState().phase === 'idle' && isDeletionUnanswered()) showFailure(false);
}

/**
 * Deletes the player on the server, and then all stored data at once, because the app may be closed
 * during the farewell. The session lasts until the farewell ends, and no error response ends it as
 * expired.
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
    setLinking(false);
    // The next player must not see the error.
    if (!(error instanceof PlayerChangedError)) showFailure(isClientError(error));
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
    // Must be last: if it does not finish, the next start continues here.
    wipeStoredSession: eraseDeletedPlayer,
  });
}

const purgeDeletedAccount = () =>
  inSteps({
    dropSessionToken: () => useSession.getState().setAccessToken(null),
    awaitScreensUnmounted: () => new Promise((resolve) => setTimeout(resolve, 0)),
    clearQueryCache: () => queryClient.clear(),
    // The game was still running during the farewell, so memory contains new data. Erase it before
    // a new guest can start.
    clearPlayerTraces: async () => {
      useFastScanStore.getState().applyGrant(false);
      await eraseDeletedPlayer().finally(() => {
        sealPlayerStorage(false);
        useSession.getState().setLinking(false);
      });
    },
    signOutIdentityProvider: signOutNativeGoogle,
  });
