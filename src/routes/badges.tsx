import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { DismissTo } from '@/foundation/ui/DismissTo';

/** Badges are a track of the album. */
export default function BadgesRoute() {
  const { badge } = useLocalSearchParams<{ badge?: string }>();
  // Without it, a second visit to the same badge would change nothing.
  const [visit] = useState(() => String(Date.now()));
  const params = { track: 'BADGES', visit, ...(badge && { badge }) };
  return <DismissTo href={{ pathname: '/(tabs)/collection', params }} />;
}
