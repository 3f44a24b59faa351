import { LazyPart } from '@/shell/LazyPart';

export default function StarterKitRoute() {
  return <LazyPart keepPrevious part="starterKitDone" />;
}
