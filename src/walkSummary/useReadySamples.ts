import { useState } from 'react';
import { queryClient } from '@/api/queryClient';
import { POUCH_KEY, type PouchEntry } from '@/api/stores/pouchCache';
import { useLocaleStore } from '@/i18n/localeStore';

/** The names of what the pouch held ready to study, as far as the phone knew when the screen opened. */
export function useReadySamples(): readonly string[] {
  const lang = useLocaleStore((state) => state.lang);
  const [names] = useState(() => {
    const held = queryClient.getQueryData<PouchEntry>([...POUCH_KEY, lang]);
    const samples = held?.pouch?.samples ?? [];
    return samples.filter(({ ready }) => ready).map(({ name }) => name);
  });
  return names;
}
