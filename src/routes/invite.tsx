import { Later } from '@/shell/Later';

export default function InviteRoute() {
  return <Later part="invite" />;
}
