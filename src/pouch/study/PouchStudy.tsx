import { useEffect, useMemo, useState } from 'react';
import { usePouch } from '@/study/pouchQuery';
import { studySamples } from '@/study/seenRequestActions';
import { dropStudy } from '@/study/unseenStore';
import { StudyScreen } from './StudyScreen';
import { lookUpStudy, type StudySource } from './studySource';

type Props = { cardId: string; from: 'card' | 'pouch' };

/** Study screen for samples from the player's own pouch. */
export const PouchStudy = (props: Props) => (
  <StudyScreen {...props} source={usePouchStudySource()} />
);

/** Samples from the player's own pouch, refetched when the screen opens. */
export function usePouchStudySource(): StudySource {
  const { data, isError, isFetching, refetch } = usePouch();
  const [refreshed, setRefreshed] = useState(false);
  useEffect(() => {
    let mounted = true;
    void refetch().finally(() => {
      if (mounted) setRefreshed(true);
    });
    return () => {
      mounted = false;
    };
  }, [refetch]);

  const settled = refreshed && !isFetching;
  return useMemo(
    () => ({
      lookup: (cardId) => lookUpStudy(cardId, { data, isError, settled }),
      run: studySamples,
      seen: dropStudy,
      reload: () => void refetch(),
    }),
    [data, isError, settled, refetch],
  );
}
