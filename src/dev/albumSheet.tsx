import { router } from 'expo-router';
import { Fragment, type ReactNode, useEffect, useState } from 'react';
import { collectionQuery } from '@/api/collectionQuery';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { applyScanAlbum } from '@/api/stores/albumStore';
import { CollectionScreen } from '@/collection/CollectionScreen';
import { AlbumClosedScreen } from '@/collection/closed/AlbumClosedScreen';
import type { AlbumNext } from '@/contract/album';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { collectionSample, sampleAlbum } from './albumSamples';
import { useSample } from './samples';

function Tab({ track }: { track: string }) {
  useEffect(() => router.setParams({ track }), [track]);
  return <CollectionScreen />;
}

/** The scan has told of the last cell just before. */
function Closed({ next }: { next: AlbumNext }) {
  const [key] = useState(() => {
    const cell = { volume: 1, position: 5, taxonId: 'triceratops', state: 'open' } as const;
    const report = { ...sampleAlbum, volume: 1, volumeCount: 3, x: 8, y: 8, extras: 1 };
    const closing = { ...report, cell, next, outcome: 'newCell', closedNow: true } as const;
    applyScanAlbum(closing, { replayed: false });
    return report.key;
  });
  return <AlbumClosedScreen albumKey={key} volume={1} gainedXp={60} knownY={null} />;
}

const nextAlbum: AlbumNext = {
  kind: 'nextAlbum',
  volume: 1,
  key: 'Middle Ordovician|MARINE|WORLD',
  intervalKey: 'Middle Ordovician',
  envFilter: 'MARINE',
  region: 'WORLD',
  name: { nameQualified: false, ageFromMa: 470, ageToMa: 458 },
  x: 3,
  y: 12,
};

const samples: Record<string, () => ReactNode> = {
  creatures: () => <Tab track="SPECIES" />,
  rocks: () => <Tab track="STRATUM" />,
  places: () => <Tab track="PLACE" />,
  closed: () => <Closed next={{ kind: 'nextVolume', volume: 2 }} />,
  closedAlbum: () => <Closed next={nextAlbum} />,
  closedLayer: () => <Closed next={{ kind: 'otherLayer', distanceM: 7400 }} />,
  /** Of an album that the phone knows nothing of. */
  closedUnknown: () => (
    <AlbumClosedScreen albumKey="Eocene|ANY|WORLD" volume={2} gainedXp={null} knownY={null} />
  ),
};
const names = Object.keys(samples);

/** The album tab and the celebration of a volume, with a collection that the phone has kept. */
export function AlbumSheet() {
  const [shown] = useSample(names);
  const lang = useLocaleStore((state) => state.lang);
  const [kept, setKept] = useState<string | null>(null);
  useEffect(() => {
    useSession.setState({ accountKind: 'guest', accessToken: null });
    queryClient.setQueryData(collectionQuery(lang).queryKey, collectionSample(lang));
    setKept(lang);
  }, [lang]);
  return (
    <QueryProvider>
      {kept === lang && <Fragment key={shown}>{samples[shown]?.()}</Fragment>}
      <ToastHost />
    </QueryProvider>
  );
}
