import { Later } from '@/shell/Later';

export default function InviteGiftRoute() {
  return <Later part="inviteGift" />;
}
