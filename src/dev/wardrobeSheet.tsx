import { type ReactNode, useEffect, useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { BadgeSheet } from '@/badges/BadgeSheet';
import { BadgesScreen } from '@/badges/BadgesScreen';
import { BADGES_QUERY_KEY } from '@/badges/badgesQuery';
import { badgesSnapshotOf } from '@/badges/badgesShown';
import { rememberBadgesShown } from '@/badges/badgesShownStore';
import type { Badge } from '@/contract/badges';
import type { LooksAnswer } from '@/contract/looks';
import { Screen } from '@/foundation/ui/Screen';
import { useLocaleStore } from '@/i18n/localeStore';
import { LooksScreen } from '@/looks/LooksScreen';
import { LOOKS_QUERY_KEY } from '@/scanner/looksQuery';
import { useSample } from './samples';
import { sampleBadges, sampleLooks, starterLooks } from './wardrobeSamples';

const topped = sampleBadges.map((each) => ({
  ...each,
  grade: each.hidden ? 0 : each.maxGrade,
  nextThreshold: null,
}));
const before = sampleBadges.map((each) => ({ ...each, grade: Math.max(0, each.grade - 1) }));
const walker = sampleBadges.find(({ key }) => key === 'walker');

/** The list as the server sends it; `shown`: how it was when the player last looked. */
function Badges({ list, shown = list }: { list: Badge[]; shown?: Badge[] }) {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    queryClient.setQueryData(BADGES_QUERY_KEY, { badges: list });
    rememberBadgesShown(badgesSnapshotOf(shown, 5));
    setReady(true);
  }, [list, shown]);
  return <Screen>{ready && <BadgesScreen />}</Screen>;
}

function Looks({ answer }: { answer: LooksAnswer }) {
  const lang = useLocaleStore((state) => state.lang);
  const [known, setKnown] = useState('');
  useEffect(() => {
    queryClient.setQueryData([...LOOKS_QUERY_KEY, lang], answer);
    setKnown(lang);
  }, [lang, answer]);
  return known === lang && <LooksScreen />;
}

const samples: Record<string, () => ReactNode> = {
  badges: () => <Badges list={sampleBadges} />,
  risen: () => <Badges list={sampleBadges} shown={before} />,
  allEarned: () => <Badges list={topped} />,
  noBadges: () => <Badges list={[]} />,
  badge: () => walker && <BadgeSheet badge={walker} onClose={() => {}} />,
  looks: () => <Looks answer={sampleLooks} />,
  firstLooks: () => <Looks answer={starterLooks} />,
};
const names = Object.keys(samples);

/** The badges as a list, and the looks of the scanner: `?sample=risen` plays new grades. */
export function WardrobeSheet() {
  const [shown] = useSample(names);
  return <QueryProvider key={shown}>{samples[shown]?.()}</QueryProvider>;
}
