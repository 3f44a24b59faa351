import { Later } from '@/shell/Later';

export default function StonesRoute() {
  return <Later part="stones" />;
}
