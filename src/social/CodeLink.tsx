import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import type { CodeSource } from './capturedCode';

type Props = { capture: (text: unknown, source: CodeSource) => boolean };

/** Stores the code of an opened link for later, and returns to the map. */
export function CodeLink({ capture }: Props) {
  const { code } = useLocalSearchParams<{ code: string | string[] }>();
  const text = [code].flat()[0];
  useEffect(() => {
    capture(text, 'link');
    dismissOverlays();
  }, [capture, text]);
  return <DismissToMap />;
}
