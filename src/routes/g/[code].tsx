import { CodeLink } from '@/social/CodeLink';
import { captureGiftCode } from '@/social/gifts/giftCodeActions';

export default function GiftLinkRoute() {
  return <CodeLink capture={captureGiftCode} />;
}
