import { Later } from '@/shell/Later';

export default function CollectionRoute() {
  return <Later part="album" />;
}
