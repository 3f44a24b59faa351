import { Later } from '@/shell/Later';

export default function TradesRoute() {
  return <Later part="trades" />;
}
