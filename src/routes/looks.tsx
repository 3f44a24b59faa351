import { LazyPart } from '@/shell/LazyPart';

export default function LooksRoute() {
  return <LazyPart part="looks" />;
}
