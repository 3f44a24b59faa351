import { type ReactNode, useEffect, useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { POUCH_KEY, STONES_KEY } from '@/api/stores/pouchCache';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { useLocaleStore } from '@/i18n/localeStore';
import { MineralSheet } from '@/pouch/shelf/MineralSheet';
import { StonesScreen } from '@/pouch/shelf/StonesScreen';
import { StoneScreen } from '@/pouch/stone/StoneScreen';
import { useLoginWall } from '@/session/loginWall';
import { keepStone } from '@/study/unseenStonesStore';
import { useSample } from './samples';
import { mica, pouch, sampleOpened, sampleStones } from './stoneSamples';

function Known({ children }: { children: ReactNode }) {
  const lang = useLocaleStore((state) => state.lang);
  const [known, setKnown] = useState('');
  useEffect(() => {
    queryClient.setQueryData([...POUCH_KEY, lang], { available: true, pouch });
    queryClient.setQueryData(STONES_KEY, { available: true, stones: sampleStones });
    const [stone = null] = pouch.stones.slice(1);
    keepStone({ stoneId: sampleOpened.stone.id, stone, here: null, answer: sampleOpened });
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
  return <StoneScreen stoneId="dev-stone-walk-1" />;
}

const samples: Record<string, () => ReactNode> = {
  homeStone: () => <StoneScreen stoneId="dev-stone-home" />,
  walkStone: () => <StoneScreen stoneId="dev-stone-walk-1" />,
  openedStone: () => <OpenedStone />,
  shelves: () => <StonesScreen />,
  mineral: () => <MineralSheet item={{ kind: 'mineral', mineral: mica }} onClose={() => {}} />,
};
/** Without the one that takes its time to come to rest: `?sample=openedStone` still shows it. */
const names = Object.keys(samples).filter((name) => name !== 'openedStone');

/** Stones, and what was inside them: `?sample=walkStone` can be rubbed open. */
export function StoneSheet() {
  const [shown] = useSample(names);
  return (
    <QueryProvider>
      <Known key={shown}>{samples[shown]?.()}</Known>
      <ToastHost />
    </QueryProvider>
  );
}
