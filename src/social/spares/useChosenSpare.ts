import { useEffect, useState } from 'react';
import { type ChosenSpare, keepChosen } from './chosenSpare';

/** Long enough to see that it is another one. */
const restMs = 700;

/**
 * The spare that the player is looking at. While `rests`, it has just taken the place of one that is gone, and a
 * press that was meant for that one must not give it away.
 */
export function useChosenSpare<Spare extends { sampleId: string }>(
  spares: readonly Spare[],
  defaultSampleId: string | null,
) {
  const [kept, setKept] = useState<ChosenSpare | null>(null);
  const chosen = keepChosen(spares, kept, defaultSampleId);
  if (chosen !== kept) setKept(chosen);

  const replaced = chosen?.replaced ?? 0;
  const [seen, setSeen] = useState(0);
  const rests = replaced !== seen;
  useEffect(() => {
    if (!rests) return;
    const timer = setTimeout(() => setSeen(replaced), restMs);
    return () => clearTimeout(timer);
  }, [rests, replaced]);

  return {
    spare: spares.find(({ sampleId }) => sampleId === chosen?.sampleId) ?? null,
    index: chosen?.index ?? 0,
    rests,
    choose: (index: number) => {
      const spare = spares[index];
      if (spare) setKept({ sampleId: spare.sampleId, index, replaced });
    },
  };
}
