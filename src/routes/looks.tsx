import { Later } from '@/shell/Later';

export default function LooksRoute() {
  return <Later part="looks" />;
}
