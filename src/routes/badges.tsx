import { useLocalSearchParams } from 'expo-router';
import { LeadTo } from '@/foundation/ui/LeadTo';

/** Badges are a track of the album. */
export default function BadgesRoute() {
  const { badge } = useLocalSearchParams<{ badge?: string }>();
  const params = { track: 'BADGES', ...(badge && { badge }) };
  return <LeadTo href={{ pathname: '/(tabs)/collection', params }} />;
}
