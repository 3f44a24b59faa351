import { useLocalSearchParams } from 'expo-router';
import { AlbumClosedCase } from '../../showcases/AlbumClosedCase';

export default function AlbumClosedRoute() {
  const { key: albumKey, ...params } = useLocalSearchParams<Record<string, string>>();
  return <AlbumClosedCase key={`${params.findCase} ${albumKey}`} {...params} albumKey={albumKey} />;
}
