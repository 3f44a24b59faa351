import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import { clearTheWay } from '@/foundation/laidOverStore';
import { LeadHome } from '@/foundation/ui/LeadTo';
import type { CodeSource } from './capturedCode';

type Props = { capture: (text: unknown, source: CodeSource) => boolean };

/** A link opened on the phone: its code is kept for later, and the game goes on with the map. */
export function CodeLink({ capture }: Props) {
  const { code } = useLocalSearchParams<{ code: string | string[] }>();
  const text = [code].flat()[0];
  useEffect(() => {
    capture(text, 'link');
    clearTheWay();
  }, [capture, text]);
  return <LeadHome />;
}
