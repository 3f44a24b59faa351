import { useEffect, useMemo, useState } from 'react';
import { useMe } from '@/api/meQuery';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { markCreaturesSeen, tellSeenCreatures } from './seenCreaturesActions';
import { useSeenCreatures } from './seenCreaturesStore';
import { WhileAwayHost } from './WhileAwayHost';

const none: readonly string[] = [];

/**
 * Shows creatures that were completed while the player was away, as soon as the map's prompt queue
 * allows it.
 */
export function WhileAway() {
  const named = useMe()?.autoAssembled?.cardIds ?? none;
  const seen = useSeenCreatures(({ cardIds }) => cardIds);
  /**
   * Creatures already offered while this map is mounted. If the player closed the screen, it does
   * not open again.
   */
  const [offered, setOffered] = useState(none);
  const [shown, setShown] = useState<readonly string[] | null>(null);

  const untold = useMemo(() => named.filter((id) => seen.includes(id)), [named, seen]);
  useEffect(() => {
    if (untold.length > 0) void tellSeenCreatures(untold);
  }, [untold]);

  const fresh = useMemo(
    () => named.filter((id) => !seen.includes(id) && !offered.includes(id)),
    [named, seen, offered],
  );
  const isTurn = useMapPrompt('whileAway', fresh.length > 0 && !shown);
  useEffect(() => {
    if (isTurn) setShown(fresh);
  }, [isTurn, fresh]);

  if (!shown) return null;
  return (
    <WhileAwayHost
      cardIds={shown}
      onDone={(seenNow) => {
        markCreaturesSeen(seenNow);
        setOffered([...offered, ...shown]);
        setShown(null);
      }}
    />
  );
}
