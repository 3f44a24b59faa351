import { useIsFocused, useRouter } from 'expo-router';
import { useRef } from 'react';
import { dismissAlbumScanEvent } from '@/api/stores/albumStore';
import { tellClosedAlbum } from '@/api/stores/closedAlbumStore';
import {
  dismissScannerLevelUp,
  dismissScannerLooksGained,
  getScannerLevelState,
} from '@/api/stores/scannerStore';
import { dismissWalkTaskScanEvent } from '@/api/stores/walkTaskStore';
import type { ScanAnswer } from '@/contract/scan';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { useSignInOutcome } from '@/signIn/signInOutcomeStore';

type Actions = { onClose: () => void; onFollowCta: () => void };

/** Clears the events that the report has shown, so that the map does not show them again. */
function dismissAll(): void {
  dismissAlbumScanEvent();
  dismissWalkTaskScanEvent();
  if (getScannerLevelState().levelUp?.source === 'scan') dismissScannerLevelUp();
  dismissScannerLooksGained();
}

/** The actions that close a scan's report. Only the first one is carried out. */
export function useReportExits(answer: ScanAnswer, { onClose, onFollowCta }: Actions) {
  const router = useRouter();
  const hasLeft = useRef(false);
  const inView = useIsFocused();
  // A slow response opens the report over the screen that the player has opened meanwhile.
  const toMap = () => {
    // The result of a sign-in stays open: its button continues the interrupted action.
    if (inView || useSignInOutcome.getState().outcome) return;
    dismissOverlays();
    router.dismissTo('/');
  };
  const once = (leave: () => void) => () => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    leave();
  };
  const closeThen = (go: () => void) =>
    once(() => {
      dismissAll();
      onClose();
      go();
    });

  const toAlbumClosed = once(() => {
    const { album, scanner } = answer;
    // Keep the album and level events: the celebration shows them.
    dismissScannerLooksGained();
    dismissWalkTaskScanEvent();
    onClose();
    if (!album) return;
    router.navigate(tellClosedAlbum(album, scanner?.gainedXp));
  });

  const close = closeThen(() => {});
  /**
   * This scan has filled the album's last cell. Every exit to the map then opens the celebration
   * first.
   */
  const albumClosed = answer.album?.closedNow === true && !answer.replayed;
  return {
    albumClosed,
    close,
    back: albumClosed ? toAlbumClosed : close,
    toMap: albumClosed ? toAlbumClosed : closeThen(toMap),
    follow: once(() => {
      dismissAll();
      toMap();
      onFollowCta();
    }),
    openCard: (id: string) =>
      closeThen(() => router.navigate({ pathname: '/card/[id]', params: { id } }))(),
    openAssemblies: closeThen(() => router.navigate('/assemblies')),
  };
}

export type ReportExits = ReturnType<typeof useReportExits>;
