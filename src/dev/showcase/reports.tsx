import { useFontsReady } from '@/platform/fonts/fonts';
import { ReportSheet } from '../reportSheet';

export default function ReportShowcase() {
  return useFontsReady() ? <ReportSheet /> : null;
}
