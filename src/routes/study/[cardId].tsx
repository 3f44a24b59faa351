import { useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';

export default function StudyRoute() {
  const { cardId, from } = useLocalSearchParams();
  const id = typeof cardId === 'string' ? cardId : '';
  return <LazyPart key={id} part="study" cardId={id} from={from === 'card' ? 'card' : 'pouch'} />;
}
