import { LazyPart } from '@/shell/LazyPart';

export default function InviteGiftRoute() {
  return <LazyPart part="inviteGift" />;
}
