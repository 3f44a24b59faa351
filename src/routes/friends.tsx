import { LazyPart } from '@/shell/LazyPart';

export default function FriendsRoute() {
  return <LazyPart part="friends" />;
}
