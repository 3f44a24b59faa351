import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function CardRoute() {
  const { id } = useLocalSearchParams();
  return <Later part="card" cardId={typeof id === 'string' ? id : ''} />;
}
