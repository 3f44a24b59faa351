import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { LeadTo } from '@/foundation/ui/LeadTo';

/** Badges are a track of the album. */
export default function BadgesRoute() {
  const { badge } = useLocalSearchParams<{ badge?: string }>();
  // Without it, a second visit to the same badge would change nothing.
  const [visit] = useState(() => String(Date.now()));
  const params = { track: 'BADGES', visit, ...(badge && { badge }) };
  return <LeadTo href={{ pathname: '/(tabs)/collection', params }} />;
}
