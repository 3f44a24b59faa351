import { LazyPart } from '@/shell/LazyPart';

export default function MapRoute() {
  return <LazyPart part="map" />;
}
