import { router } from 'expo-router';
import { Fragment, type ReactNode, useEffect, useState } from 'react';
import { collectionQuery } from '@/api/collectionQuery';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { CollectionScreen } from '@/collection/CollectionScreen';
import { AlbumClosedScreen } from '@/collection/closed/AlbumClosedScreen';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { collectionSample } from './albumSamples';
import { useSample } from './samples';
import { AlbumClosedCase } from './showcases/AlbumClosedCase';

function Tab({ track }: { track: string }) {
  useEffect(() => router.setParams({ track }), [track]);
  return <CollectionScreen />;
}

const samples: Record<string, () => ReactNode> = {
  creatures: () => <Tab track="SPECIES" />,
  rocks: () => <Tab track="STRATUM" />,
  places: () => <Tab track="PLACE" />,
  closed: () => <AlbumClosedCase findCase="albumClosed" />,
  closedAlbum: () => <AlbumClosedCase findCase="albumClosedNextAlbumLong" />,
  closedLayer: () => <AlbumClosedCase findCase="albumClosedOtherLayer" />,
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
