import { type ReactNode, useEffect, useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { badge } from '@/api/testing/records';
import { BadgeSheet } from '@/badges/BadgeSheet';
import { BadgesScreen } from '@/badges/BadgesScreen';
import { BADGES_QUERY_KEY } from '@/badges/badgesQuery';
import { badgesSnapshotOf } from '@/badges/badgesShown';
import { rememberBadgesShown } from '@/badges/badgesShownStore';
import type { Badge } from '@/contract/badges';
import { Screen } from '@/foundation/ui/Screen';
import { useSample } from './samples';

const counted = { maxGrade: 3, thresholds: [1, 5, 15] };
const badges: Badge[] = [
  badge('firstCard', { grade: 1, progress: 1 }),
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
  badge('loyalty', { ...counted, grade: 3, progress: 15, nextThreshold: null }),
  badge('newGround', { ...counted, progress: 0, nextThreshold: 1 }),
  badge('twelveMonths', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('afterRain', { ...counted, progress: 0, nextThreshold: 1 }),
  badge('aurora', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('ofTomorrow', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('hidden-101', { hidden: true }),
  badge('hidden', { hidden: true }),
];
const topped = badges.map((each) => ({ ...each, grade: each.maxGrade, nextThreshold: null }));
const before = badges.map((each) => ({ ...each, grade: Math.max(0, each.grade - 1) }));

/** The list as the server sends it; `shown`: how it was when the player last looked. */
function Badges({ list, shown }: { list: Badge[]; shown?: Badge[] }) {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    queryClient.setQueryData(BADGES_QUERY_KEY, { badges: list });
    rememberBadgesShown(badgesSnapshotOf(shown ?? list, 5));
    setReady(true);
  }, [list, shown]);
  return <Screen>{ready && <BadgesScreen />}</Screen>;
}

const [, walker = badge('walker')] = badges;
const samples: Record<string, () => ReactNode> = {
  badges: () => <Badges list={badges} />,
  risen: () => <Badges list={badges} shown={before} />,
  allEarned: () => <Badges list={topped} />,
  noBadges: () => <Badges list={[]} />,
  badge: () => <BadgeSheet badge={walker} onClose={() => {}} />,
};
const names = Object.keys(samples);

/** The badges as a list, and the looks of the scanner: `?sample=risen` plays new grades. */
export function WardrobeSheet() {
  const [shown] = useSample(names);
  return <QueryProvider key={shown}>{samples[shown]?.()}</QueryProvider>;
}
