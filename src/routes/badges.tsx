import { Redirect, useLocalSearchParams } from 'expo-router';

/** Badges are a track of the album. */
export default function BadgesRoute() {
  const { badge } = useLocalSearchParams<{ badge?: string }>();
  const params = { track: 'BADGES', ...(badge && { badge }) };
  return <Redirect href={{ pathname: '/(tabs)/collection', params }} />;
}
