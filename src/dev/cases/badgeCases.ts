import { badge } from '@/api/testing/records';
import type { Badge } from '@/contract/badges';

const counted = { maxGrade: 3, thresholds: [1, 5, 15] };

/** Badges of every kind, including one that this app version does not know. */
export const caseBadges: Badge[] = [
  badge('firstCard', { grade: 1, maxGrade: 1, thresholds: [1], progress: 1, nextThreshold: null }),
  badge('walker', {
    grade: 2,
    maxGrade: 5,
    thresholds: [1, 5, 20, 50, 100],
    progress: 12.456,
    nextThreshold: 20,
    unit: 'km',
    isNew: true,
  }),
  badge('reader', {
    grade: 4,
    maxGrade: 7,
    thresholds: [3, 10, 30, 75, 150, 300, 600],
    progress: 112,
    nextThreshold: 150,
  }),
  badge('longWalk', { ...counted, progress: 888.8, nextThreshold: 1500, unit: 'km' }),
  badge('loyalty', { ...counted, grade: 3, progress: 15, nextThreshold: null }),
  badge('newGround', { ...counted, progress: 0, nextThreshold: 1 }),
  badge('twelveMonths', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('afterRain', { ...counted, progress: 0, nextThreshold: 1 }),
  badge('aurora', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('ofTomorrow', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('hidden-101', { hidden: true }),
  badge('hidden', { hidden: true }),
];
