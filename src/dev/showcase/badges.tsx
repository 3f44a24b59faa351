import { useFontsReady } from '@/platform/fonts/fonts';
import { BadgeSheet } from '../badgeSheet';

export default function BadgeShowcase() {
  return useFontsReady() ? <BadgeSheet /> : null;
}
