import type { AlbumNameFields, EnvFilter } from '@/contract/album';
import type { MapPoint, PointPaleo, StrongSignal } from '@/contract/mapPoints';
import {
  casePoint,
  cretaceousSea,
  jurassicSea,
  type Origin,
  placeFrom,
  ringFrom,
  unknownGround,
} from './casePoints';
import { memberOf, namesOf } from './memberOf';

/** The step of a case with several steps. A new stamp makes later signals count as new. */
type CasePhase = { step: number; stamp: number };

export const albumNameOf = (
  intervalKey: string,
  envFilter: EnvFilter,
  [ageFromMa, ageToMa]: [number, number],
  nameQualified = false,
): AlbumNameFields => ({
  key: `dev|${intervalKey}|${envFilter}|EU`,
  intervalKey,
  envFilter,
  region: 'EU',
  nameQualified,
  ageFromMa,
  ageToMa,
});
const albumName = albumNameOf('Late Cretaceous', 'MARINE', [100.5, 66]);
const longAlbumName = albumNameOf('Cisuralian', 'MARGINAL', [298.9, 273.01], true);

export function caseSignal(id: string, promise: StrongSignal['promise'] = 'newCell'): StrongSignal {
  if (promise === 'realFind') return { id, promise, albumKey: null, albumName: null, volume: null };
  const name = id === 'dev-sig-longName' ? longAlbumName : albumName;
  return { id, promise, albumKey: name.key, albumName: name, volume: 1 };
}

const giftSignal = (id: string): StrongSignal => ({ ...caseSignal(id), gift: true });

/** The points of each case around the player. */
function casesAround(origin: Origin, { step, stamp }: CasePhase) {
  const at = (north: number, east: number) => placeFrom(origin, north, east);

  /** A strong signal, and an ordinary point next to it. */
  const pair = (signal: StrongSignal, paleo = cretaceousSea, suffix = 'a', [n, e] = [170, 60]) => [
    casePoint(`dev-sig-point-${suffix}`, at(n, e), { paleo, signal }),
    casePoint(`dev-sig-near-${suffix}`, at(n, e + 70), { paleo }),
  ];
  const second = (id: string) => pair(caseSignal(id, 'rarePart'), jurassicSea, 'b', [-60, 150]);
  const far = (suffix: string, place: Origin, signal: StrongSignal, paleo?: PointPaleo) =>
    casePoint(`dev-sig-point-far${suffix}`, place, { signal, paleo });

  const cluster = () => [
    ...ringFrom(origin, 400).map((place, index) =>
      casePoint(`dev-sig-cluster-${index}`, place, {
        state: index % 4 === 1 ? 'OPEN' : 'NOT_STARTED',
        paleo: index % 2 === 0 ? cretaceousSea : jurassicSea,
      }),
    ),
    casePoint('dev-sig-cluster-signal', at(400, 0), { signal: caseSignal('dev-sig-cluster') }),
  ];
  const done = () =>
    step === 0
      ? pair(caseSignal('dev-sig-done-a'))
      : [
          casePoint('dev-sig-point-a', at(170, 60), { state: 'OPEN' }),
          casePoint('dev-sig-near-a', at(170, 130)),
          ...second(`dev-sig-done-b-${stamp}`),
        ];

  return {
    none: () => [],
    newCell: () => pair(caseSignal('dev-sig-newCell')),
    rarePart: () => pair(caseSignal('dev-sig-rarePart', 'rarePart')),
    realFind: () => pair(caseSignal('dev-sig-realFind', 'realFind')),
    longName: () => pair(caseSignal('dev-sig-longName')),
    noEra: () => pair(caseSignal('dev-sig-noEra'), unknownGround),
    two: () => [...pair(caseSignal('dev-sig-two-a')), ...second('dev-sig-two-b')],
    cluster,
    offscreen: () => [far('', at(1100, 300), caseSignal('dev-sig-offscreen'))],
    offscreenTwo: () => [
      far('-a', at(1100, 300), caseSignal('dev-sig-offscreen-a')),
      far('-b', at(-700, -800), caseSignal('dev-sig-offscreen-b', 'rarePart'), jurassicSea),
    ],
    appear: () => (step === 0 ? [] : pair(caseSignal(`dev-sig-appear-${stamp}`))),
    done,
    gift: () => pair(giftSignal('dev-sig-gift')),
    giftNoEra: () => pair(giftSignal('dev-sig-giftNoEra'), unknownGround),
  } satisfies Record<string, () => MapPoint[]>;
}
type DevSignalCase = keyof ReturnType<typeof casesAround>;
export const DEV_SIGNAL_CASES = namesOf(casesAround({ lat: 0, lng: 0 }, { step: 0, stamp: 0 }));
const isDevSignalCase = memberOf(DEV_SIGNAL_CASES);

/** The points around the player, or undefined for an unknown case. */
export function devStrongSignalPoints(
  caseId: string | null | undefined,
  origin: Origin,
  phase: CasePhase,
): MapPoint[] | undefined {
  if (!isDevSignalCase(caseId)) return undefined;
  return [
    casePoint('dev-sig-plain-new', placeFrom(origin, -120, -90)),
    casePoint('dev-sig-plain-open', placeFrom(origin, -140, 70), { state: 'OPEN' }),
    casePoint('dev-sig-plain-done', placeFrom(origin, 60, -150), { state: 'COMPLETED' }),
    ...casesAround(origin, phase)[caseId](),
  ];
}

const ofNewbieWeek: Record<string, DevSignalCase> = {
  signalGift: 'gift',
  signalGiftSheet: 'gift',
  signalGiftNoEra: 'giftNoEra',
};

/** The signal that a case of the first week shows on the map. */
export const devNewbieSignalCase = (newbieCase: string | null | undefined): DevSignalCase | null =>
  (newbieCase && ofNewbieWeek[newbieCase]) || null;
