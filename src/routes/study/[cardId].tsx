import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';

export default function StudyRoute() {
  const { cardId, from } = useLocalSearchParams();
  const id = typeof cardId === 'string' ? cardId : '';
  return <Later key={id} part="study" cardId={id} from={from === 'card' ? 'card' : 'pouch'} />;
}
