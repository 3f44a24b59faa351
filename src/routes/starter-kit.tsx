import { Later } from '@/shell/Later';

export default function StarterKitRoute() {
  return <Later whole part="starterKitDone" />;
}
