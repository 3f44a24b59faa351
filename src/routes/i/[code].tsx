import { CodeLink } from '@/social/CodeLink';
import { captureInviteCode } from '@/social/trades/captureInviteCode';

export default function InviteLinkRoute() {
  return <CodeLink capture={captureInviteCode} />;
}
