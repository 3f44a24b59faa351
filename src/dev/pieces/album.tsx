import { router } from 'expo-router';
import { type ReactElement, useEffect } from 'react';
import { CollectionScreen } from '@/collection/CollectionScreen';
import { AlbumClosedScreen } from '@/collection/closed/AlbumClosedScreen';
import type { CollectionTrack } from '@/contract/album';
import { useLocaleStore } from '@/i18n/localeStore';
import { Case } from '../Case';
import type { CaseAnswers } from '../caseServer';
import { collectionCase } from '../cases/collectionCase';

const answers: CaseAnswers = {
  'GET /v1/collection': () => collectionCase(useLocaleStore.getState().lang),
  'GET /v1/assemblies': { total: 2 },
  'GET /v1/me/stones': { pouch: { count: 4 }, mineralsFound: 3 },
  'GET /v1/me/where-to-look/target': { target: { taxonId: 'triceratops' } },
};

function Track({ track }: Pick<CollectionTrack, 'track'>) {
  useEffect(() => router.setParams({ track }), [track]);
  return <CollectionScreen />;
}

const trackOf = (track: CollectionTrack['track']) => (
  <Case player="guest" answers={answers}>
    <Track track={track} />
  </Case>
);

/** The album tab, with an example of everything. */
export const album: Record<string, ReactElement> = {
  creatures: trackOf('SPECIES'),
  rocks: trackOf('STRATUM'),
  places: trackOf('PLACE'),
  /** The celebration of a volume that is not in the phone's cache. */
  closedUnknown: (
    <Case answers={answers}>
      <AlbumClosedScreen
        albumKey="Pleistocene|MARINE|WORLD"
        volume={2}
        gainedXp={null}
        knownY={null}
      />
    </Case>
  ),
};
