import { Later } from '@/shell/Later';

export default function ProfileRoute() {
  return <Later part="profile" />;
}
