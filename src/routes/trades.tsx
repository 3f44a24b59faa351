import { LazyPart } from '@/shell/LazyPart';

export default function TradesRoute() {
  return <LazyPart part="trades" />;
}
