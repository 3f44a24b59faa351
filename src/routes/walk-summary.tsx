import { Later } from '@/shell/Later';

export default function WalkSummaryRoute() {
  return <Later whole part="walkSummary" />;
}
