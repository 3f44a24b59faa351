import { useLocalSearchParams } from 'expo-router';
import { LazyPart } from '@/shell/LazyPart';
import { normalizeGiftCode } from '@/social/codeKinds';

export default function GiftRoute() {
  const params = useLocalSearchParams<{ code: string | string[] }>();
  const code = normalizeGiftCode([params.code].flat()[0]);
  return <LazyPart key={code} part="gift" waiting={null} target={code ? { code } : null} />;
}
