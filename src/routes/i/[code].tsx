import { CodeLink } from '@/social/CodeLink';
import { captureInviteCode } from '@/social/invites/inviteStore';

export default function InviteLinkRoute() {
  return <CodeLink capture={captureInviteCode} />;
}
