import { LazyPart } from '@/shell/LazyPart';

export default function NewbieWeekRoute() {
  return <LazyPart keepPrevious part="newbieWeek" />;
}
