import { useLocalSearchParams } from 'expo-router';
import { LeadTo } from '@/foundation/ui/LeadTo';
import { Later } from '@/shell/Later';

export default function StoneRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>();
  return typeof id === 'string' && id !== '' ? (
    <Later part="stone" stoneId={id} />
  ) : (
    <LeadTo href="/pouch" />
  );
}
