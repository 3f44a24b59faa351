import { CodeLink } from '@/social/CodeLink';
import { captureInviteCode } from '@/social/trades/inviteStore';

export default function InviteLinkRoute() {
  return <CodeLink capture={captureInviteCode} />;
}
