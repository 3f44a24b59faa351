import { useFontsReady } from '@/platform/fonts/fonts';
import { KitSheet } from '../kitSheet';

export default function KitShowcase() {
  return useFontsReady() ? <KitSheet /> : null;
}
