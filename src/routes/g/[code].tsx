import { CodeLink } from '@/social/CodeLink';
import { captureGiftCode } from '@/social/gifts/captureGiftCode';

export default function GiftLinkRoute() {
  return <CodeLink capture={captureGiftCode} />;
}
