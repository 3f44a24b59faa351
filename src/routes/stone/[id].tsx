import { useLocalSearchParams } from 'expo-router';
import { DismissTo } from '@/foundation/ui/DismissTo';
import { LazyPart } from '@/shell/LazyPart';

export default function StoneRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>();
  return typeof id === 'string' && id !== '' ? (
    <LazyPart part="stone" stoneId={id} />
  ) : (
    <DismissTo href="/pouch" />
  );
}
