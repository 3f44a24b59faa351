import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { tellClosedAlbum } from '@/api/stores/closedAlbumStore';
import type { GiftOpenAnswer } from '@/contract/gifts';
import { soundUiTick } from '@/foundation/sounds';
import { useTimeout } from '@/foundation/useTimeout';
import { duration } from '@/tokens/layout';
import { carryAlbum, noteHandoff, takeCarriedAlbum } from './boxChainStore';
import type { BoxQueueEntry } from './boxQueue';
import type { GiftScreenState } from './boxState';
import { openBoxEntry } from './openBoxActions';

const closedAlbumOf = ({ album, replayed }: GiftOpenAnswer) =>
  album?.closedNow === true && !replayed ? album : null;

/**
 * Navigation from a box to the next screen. A completed album is celebrated first; if more boxes
 * follow, after the last one.
 */
export function useBoxExits(state: GiftScreenState, next: BoxQueueEntry | null) {
  const router = useRouter();
  const [leaving, setLeaving] = useState(false);
  const left = useRef(false);
  const result = state.phase === 'opened' ? state.result : null;
  const closed = result && closedAlbumOf(result);

  const leaveFor = (go: () => void) => () => {
    if (left.current) return;
    left.current = true;
    soundUiTick();
    const carried = takeCarriedAlbum();
    const album = closed ?? carried;
    if (!album) return go();
    router.replace(tellClosedAlbum(album));
  };
  const toMap = leaveFor(() => router.dismissTo('/'));
  const more = leaveFor(() => router.dismissTo('/trades'));
  const putMore = leaveFor(() => router.replace('/pouch?for=trade'));

  const goOn = () => {
    if (!next) return toMap();
    if (left.current) return;
    left.current = true;
    if (closed) carryAlbum(closed);
    setLeaving(true);
  };
  const handOff = () => {
    noteHandoff();
    if (next) openBoxEntry(next, { replace: true });
    else router.dismissTo('/');
  };
  useTimeout(handOff, leaving ? duration.fast : null);

  const toCard = () => {
    const id = result?.card?.id;
    if (id) router.navigate({ pathname: '/card/[id]', params: { id } });
  };
  return { leaving, toMap, more, putMore, next: goOn, toCard };
}
