import { useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function CardRoute() {
  const params = useLocalSearchParams();
  const id = typeof params.id === 'string' ? params.id : '';
  return <LazyPart key={id} part="card" cardId={id} />;
}
