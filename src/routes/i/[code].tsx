import { CodeLink } from '@/social/CodeLink';
import { captureInviteCode } from '@/social/trades/inviteCodeActions';

export default function InviteLinkRoute() {
  return <CodeLink capture={captureInviteCode} />;
}
