import { Later } from '@/shell/Later';

export default function MapRoute() {
  return <Later part="map" />;
}
