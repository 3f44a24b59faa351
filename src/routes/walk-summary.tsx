import { LazyPart } from '@/shell/LazyPart';

export default function WalkSummaryRoute() {
  return <LazyPart keepPrevious part="walkSummary" />;
}
