import { useEffect, useState } from 'react';
import { useMe } from '@/api/meQuery';
import { useMapTurn } from '@/coach/mapTurnsStore';
import { tellSeenCreatures } from './seenCreaturesActions';
import { useSeenCreatures } from './seenCreaturesStore';
import { WhileAwayHost } from './WhileAwayHost';

/** Waits on the map until the player can be told, and does so once while the map stays open. */
export function WhileAway() {
  const named = useMe()?.autoAssembled?.cardIds ?? none;
  const seen = useSeenCreatures(({ cardIds }) => cardIds);
  const fresh = named.filter((id) => !seen.includes(id));
  const [told, setTold] = useState<readonly string[] | null>(null);
  const [done, setDone] = useState(false);

  // The server has not heard of it, or forgot.
  const isForgotten = named.some((id) => seen.includes(id));
  useEffect(() => {
    if (isForgotten) void tellSeenCreatures();
  }, [isForgotten]);

  const isTurn = useMapTurn('whileAway', fresh.length > 0 && !told && !done);
  useEffect(() => {
    if (isTurn) setTold(fresh);
  }, [isTurn, fresh]);

  return (
    told &&
    !done && (
      <WhileAwayHost
        cardIds={told}
        onDone={() => {
          setDone(true);
          setTold(null);
        }}
      />
    )
  );
}

const none: readonly string[] = [];
