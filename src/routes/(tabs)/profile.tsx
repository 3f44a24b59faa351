import { LazyPart } from '@/shell/LazyPart';

export default function ProfileRoute() {
  return <LazyPart part="profile" />;
}
