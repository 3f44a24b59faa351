import { LazyPart } from '@/shell/LazyPart';

export default function InviteRoute() {
  return <LazyPart part="invite" />;
}
