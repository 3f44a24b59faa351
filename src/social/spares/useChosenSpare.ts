import { useState } from 'react';
import { useTimeout } from '@/foundation/useTimeout';
import { type ChosenSpare, keepChosen } from './spareWords';

/** Long enough for the player to notice the change. */
const restMs = 700;

/**
 * The spare on show. `rests` is true for a short time after another one has replaced it: a press
 * meant for the old one must not give the new one away.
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
  useTimeout(() => setSeen(replaced), rests ? restMs : null, replaced);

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
