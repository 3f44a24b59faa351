import { LazyPart } from '@/shell/LazyPart';

export default function CollectionRoute() {
  return <LazyPart part="album" />;
}
