import { useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function IncomingGiftRoute() {
  const params = useLocalSearchParams<{ id: string | string[] }>();
  const id = [params.id].flat()[0] ?? '';
  // "." and ".." are relative paths, not ids.
  const named = !/^\.{0,2}$/.test(id);
  return <LazyPart key={id} part="gift" waiting={null} target={named ? { id } : null} />;
}
