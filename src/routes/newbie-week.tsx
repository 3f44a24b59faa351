import { Later } from '@/shell/Later';

export default function NewbieWeekRoute() {
  return <Later whole part="newbieWeek" />;
}
