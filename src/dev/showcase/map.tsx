import { useFontsReady } from '@/platform/fonts/fonts';
import { MapSheet } from '../mapSheet';

export default function MapShowcase() {
  return useFontsReady() ? <MapSheet /> : null;
}
