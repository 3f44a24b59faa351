import { type ReactNode, useEffect, useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { POUCH_KEY, STONES_KEY } from '@/api/stores/pouchCache';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { useLocaleStore } from '@/i18n/localeStore';
import { PouchScreen } from '@/pouch/PouchScreen';
import { MineralSheet } from '@/pouch/shelf/MineralSheet';
import { StonesScreen } from '@/pouch/shelf/StonesScreen';
import { StoneScreen } from '@/pouch/stone/StoneScreen';
import { useLoginWall } from '@/session/loginWall';
import { keepStone } from '@/study/unseenStonesStore';
import { mica, sampleOpened, samplePouch, sampleStones } from './pouchSamples';
import { useSample } from './samples';

function Known({ children }: { children: ReactNode }) {
  const lang = useLocaleStore((state) => state.lang);
  const [known, setKnown] = useState('');
  useEffect(() => {
    queryClient.setQueryData([...POUCH_KEY, lang], { available: true, pouch: samplePouch });
    queryClient.setQueryData(STONES_KEY, { available: true, stones: sampleStones });
    const [stone = null] = samplePouch.stones.slice(1);
    keepStone({ stoneId: 'sandstone', stone, here: null, answer: sampleOpened });
    setKnown(lang);
  }, [lang]);
  return known === lang && children;
}

/** Cleans itself, as after a sign-in that was asked for on the way. */
function OpenedStone() {
  useEffect(() => {
    const retry = { action: 'openStone', params: {} };
    useLoginWall.setState({ phase: 'open', retry });
    useLoginWall.getState().runRetry();
  }, []);
  return <StoneScreen stoneId="sandstone" />;
}

const samples: Record<string, () => ReactNode> = {
  pouch: () => <PouchScreen />,
  homeStone: () => <StoneScreen stoneId="home" />,
  walkStone: () => <StoneScreen stoneId="sandstone" />,
  openedStone: () => <OpenedStone />,
  shelves: () => <StonesScreen />,
  mineral: () => <MineralSheet item={{ kind: 'mineral', mineral: mica }} onClose={() => {}} />,
};
/** Without the one that takes its time to come to rest: `?sample=openedStone` still shows it. */
const names = Object.keys(samples).filter((name) => name !== 'openedStone');

/** The pouch, its stones and what was inside: `?sample=walkStone` can be rubbed open. */
export function PouchSheet() {
  const [shown] = useSample(names);
  return (
    <QueryProvider>
      <Known key={shown}>{samples[shown]?.()}</Known>
      <ToastHost />
    </QueryProvider>
  );
}
