import { useFontsReady } from '@/platform/fonts/fonts';
import { TermSheet } from '../termSheet';

export default function TermShowcase() {
  return useFontsReady() ? <TermSheet /> : null;
}
