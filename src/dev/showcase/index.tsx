import { useFontsReady } from '@/platform/fonts/fonts';
import { PosterSheet } from '../posterSheet';

export default function Showcase() {
  return useFontsReady() ? <PosterSheet /> : null;
}
