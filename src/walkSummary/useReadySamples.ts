import { useState } from 'react';
import { queryClient } from '@/api/queryClient';
import { POUCH_KEY, type PouchEntry } from '@/api/stores/pouchCache';
import { useLocaleStore } from '@/i18n/localeStore';

/**
 * Names of the creatures that were ready to study, according to the cached pouch when the screen
 * opened.
 */
export function useReadySamples(): readonly string[] {
  const lang = useLocaleStore((state) => state.lang);
  const [names] = useState(() => {
    const held = queryClient.getQueryData<PouchEntry>([...POUCH_KEY, lang]);
    const samples = held?.pouch?.samples ?? [];
    return samples.filter(({ ready }) => ready).map(({ name }) => name);
  });
  return names;
}
