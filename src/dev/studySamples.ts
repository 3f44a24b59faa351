import type { Assembly, Kind, PartGroup, Silhouette, StudyProgress } from '@/contract/card';

/** Drawn by the local game server. */
const silhouette = (name: string): Silhouette => ({
  uuid: name,
  match: 'GENUS',
  matchedName: name,
  licenseCode: null,
  requiresAttribution: false,
  attribution: null,
  files: { raster: [{ url: `/pictures/${name}.large.png`, sizes: '512x512' }] },
});

type Begun = {
  name: string;
  kind: Kind;
  group: PartGroup;
  parts: string[];
  resolved: number;
  copies: number;
  ageMa: [older: number, younger: number];
  at: [lat: number, lng: number];
};

function assembly({ name, kind, group, parts, resolved, copies, ageMa, at }: Begun): Assembly {
  const [maxMa, minMa] = ageMa;
  const face = {
    taxon: { name, vernacularName: null },
    rarity: { tier: 'VERY_RARE', globalOccurrences: 40 },
    silhouette: group === 'generic' ? null : silhouette(name),
    attribution: { source: 'Catalogue', sourceShort: 'Catalogue' },
  } as const;
  const locality = { pbdbCollectionId: 1, name: null, formation: null, maxMa, minMa };
  const basis = { kind: 'AGE_ONLY', age: { bottomMa: maxMa, topMa: minMa } } as const;
  return {
    track: 'SPECIES',
    cardKey: name,
    name,
    rarity: 'VERY_RARE',
    kind,
    ...(kind === 'CONFIRMED'
      ? { confirmed: { ...face, kind, locality } }
      : { reconstructed: { ...face, kind, basis } }),
    group,
    partsRequired: parts.length,
    partsResolved: resolved,
    parts: parts.map((part, index) => ({
      id: `${name} ${part}`,
      nameKey: `part.${group}.${part}`,
      index,
      resolved: index < resolved,
    })),
    copies,
    cardId: null,
    startLat: at[0],
    startLng: at[1],
    updatedAt: '2026-05-01T10:00:00Z',
  };
}

export const begunCreatures: Assembly[] = [
  assembly({
    name: 'velociraptor',
    kind: 'CONFIRMED',
    group: 'vertebrate',
    parts: ['skull', 'tibia', 'scapula', 'claw'],
    resolved: 3,
    copies: 0,
    ageMa: [75, 71],
    at: [51.51, -0.12],
  }),
  assembly({
    name: 'cameroceras',
    kind: 'INFERRED',
    group: 'cephalopod',
    parts: ['whorl', 'aperture', 'septum', 'bodyChamber'],
    resolved: 1,
    copies: 2,
    ageMa: [470, 440],
    at: [55.75, 37.62],
  }),
  assembly({
    name: 'unheardof',
    kind: 'CONFIRMED',
    group: 'generic',
    parts: ['fragment', 'impression', 'newlyInvented'],
    resolved: 2,
    copies: 0,
    ageMa: [0, 0],
    at: [40.7, -74],
  }),
];

const ecology = {
  step: 2,
  type: 'ecology',
  values: {
    diet: 'suspension_feeder',
    habitat: 'outer_shelf',
    dietFrom: 'Strophomenata',
    habitatFrom: 'Brachiopoda',
  },
} as const;

/** A card's study from its first sample to its last star. */
export const studyStates: Record<string, StudyProgress> = {
  begun: { step: 1, samples: 1, need: 3, ready: false, facts: [] },
  ready: { step: 1, samples: 3, need: 3, ready: true, facts: [] },
  second: { step: 2, samples: 0, need: 5, ready: false, facts: [ecology] },
  whole: {
    step: 3,
    samples: 0,
    need: null,
    ready: false,
    facts: [
      { step: 2, type: 'none', values: {} },
      { step: 3, type: 'worldFinds', values: { places: 3 } },
    ],
  },
};
