import { LazyPart } from '@/shell/LazyPart';

export default function StonesRoute() {
  return <LazyPart part="stones" />;
}
