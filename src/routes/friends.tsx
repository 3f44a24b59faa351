import { Later } from '@/shell/Later';

export default function FriendsRoute() {
  return <Later part="friends" />;
}
