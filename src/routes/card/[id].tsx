import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function CardRoute() {
  const params = useLocalSearchParams();
  const id = typeof params.id === 'string' ? params.id : '';
  return <Later key={id} part="card" cardId={id} />;
}
