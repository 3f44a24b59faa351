import { useLocalSearchParams } from 'expo-router';
import { albumClosedParams } from '@/collection/closed/albumClosedParams';
import { LazyPart } from '@/shell/LazyPart';

type Params = { key?: string; volume?: string; xp?: string; y?: string };

export default function AlbumClosedRoute() {
  const { key, volume, xp, y } = useLocalSearchParams<Params>();
  return <LazyPart part="albumClosed" {...albumClosedParams({ key, volume, xp, y })} />;
}
