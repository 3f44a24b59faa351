import { useLocalSearchParams } from 'expo-router';
import { albumClosedParams } from '@/collection/closed/albumClosedParams';
import { Later } from '@/shell/Later';

type Params = { key?: string; volume?: string; xp?: string; y?: string };

export default function AlbumClosedRoute() {
  const { key, volume, xp, y } = useLocalSearchParams<Params>();
  return <Later part="albumClosed" {...albumClosedParams({ key, volume, xp, y })} />;
}
