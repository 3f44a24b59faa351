import { CodeLink } from '@/social/CodeLink';
import { captureGiftCode } from '@/social/gifts/giftsStore';

export default function GiftLinkRoute() {
  return <CodeLink capture={captureGiftCode} />;
}
