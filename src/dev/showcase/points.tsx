import { useFontsReady } from '@/platform/fonts/fonts';
import { PointSheet } from '../pointSheet';

export default function PointShowcase() {
  return useFontsReady() ? <PointSheet /> : null;
}
