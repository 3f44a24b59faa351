import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function IncomingGiftRoute() {
  const params = useLocalSearchParams<{ id: string | string[] }>();
  const id = [params.id].flat()[0] ?? '';
  // "." and ".." are relative paths, not ids.
  const named = !/^\.{0,2}$/.test(id);
  return <Later key={id} part="gift" waiting={null} target={named ? { id } : null} />;
}
