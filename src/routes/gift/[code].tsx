import { useLocalSearchParams } from 'expo-router';
import { Later } from '@/shell/Later';
import { giftCodes } from '@/social/codeKinds';
import { normalizeCode } from '@/social/normalizeCode';

export default function GiftRoute() {
  const params = useLocalSearchParams<{ code: string | string[] }>();
  const code = normalizeCode([params.code].flat()[0], giftCodes.length);
  return <Later key={code} part="gift" waiting={null} target={code ? { code } : null} />;
}
