import { formatNumber } from '@/i18n/formatNumber';
import { firstLabel, optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { type EraKey, eraKeyOf, eras } from './eras';

type AlbumNameFields = { intervalKey: string; envFilter: string; nameQualified?: boolean };
type ListedAlbum = AlbumNameFields & {
  key: string;
  region: string;
  ageFromMa?: number | null;
  ageToMa?: number | null;
};

export type AlbumListName = {
  name: string;
  /** Distinguishes albums with the same name and continent. */
  ageRange: string | null;
  /** True if another continent has an album with this name. */
  isElsewhere: boolean;
};

const epochs: readonly [EraKey, string[]][] = [
  ['QUATERNARY', ['Holocene', 'Pleistocene']],
  ['NEOGENE', ['Pliocene', 'Miocene']],
  ['PALEOGENE', ['Oligocene', 'Eocene', 'Paleocene']],
  ['PERMIAN', ['Lopingian', 'Guadalupian', 'Cisuralian']],
  ['CARBONIFEROUS', ['Pennsylvanian', 'Mississippian']],
  ['SILURIAN', ['Pridoli', 'Ludlow', 'Wenlock', 'Llandovery']],
  ['CAMBRIAN', ['Furongian', 'Miaolingian', 'Series 3', 'Series 2', 'Terreneuvian']],
  ['NEOPROTEROZOIC', ['Ediacaran', 'Cryogenian', 'Tonian']],
  ['MESOPROTEROZOIC', ['Stenian', 'Ectasian', 'Calymmian']],
  ['PALEOPROTEROZOIC', ['Statherian', 'Orosirian', 'Rhyacian', 'Siderian']],
  ['ARCHEAN', ['Neoarchean', 'Mesoarchean', 'Paleoarchean', 'Eoarchean']],
  ['HADEAN', ['Hadean']],
];
const eraOfEpoch = new Map(epochs.flatMap(([era, names]) => names.map((name) => [name, era])));

/** For names that contain a period, such as "Late Cretaceous". */
const periodWords: readonly [string, EraKey][] = [
  ['Cretaceous', 'CRETACEOUS'],
  ['Jurassic', 'JURASSIC'],
  ['Triassic', 'TRIASSIC'],
  ['Devonian', 'DEVONIAN'],
  ['Ordovician', 'ORDOVICIAN'],
  ['Cambrian', 'CAMBRIAN'],
];

export function albumEraKey(intervalKey: string): EraKey {
  return (
    eraOfEpoch.get(intervalKey) ??
    periodWords.find(([word]) => intervalKey.includes(word))?.[1] ??
    eraKeyOf(intervalKey)
  );
}

export const albumInk = (intervalKey: string) => eras[albumEraKey(intervalKey)].ink;

export function albumName(
  t: Translate,
  intervalKey: string,
  envFilter: string,
  qualified = false,
): string {
  const names = (section: string) => [
    `album.${section}.${intervalKey}.${envFilter}`,
    `album.${section}.${intervalKey}.ANY`,
  ];
  const keys = [...names('name'), `epoch.${intervalKey}`];
  return firstLabel(t, qualified ? [...names('nameQualified'), ...keys] : keys) ?? intervalKey;
}

export function albumNameOf(t: Translate, album: AlbumNameFields): string {
  return albumName(t, album.intervalKey, album.envFilter, album.nameQualified === true);
}

export function albumAgeRange(
  t: Translate,
  { ageFromMa, ageToMa }: { ageFromMa: number; ageToMa: number },
  language: string,
): string {
  const [from, to] = [ageFromMa, ageToMa].map((ma) => formatNumber(ma, language, 0, 1));
  return t('album.ageRange', { from, to });
}

export function albumListNames(
  t: Translate,
  albums: readonly ListedAlbum[],
  language: string,
): Map<string, AlbumListName> {
  const named = albums.map((album) => {
    const name = albumNameOf(t, album);
    return { album, name, pair: JSON.stringify([name, album.region]) };
  });
  const counts = new Map<string, number>();
  const count = (text: string) => counts.set(text, (counts.get(text) ?? 0) + 1);
  for (const { name, pair } of named) {
    count(name);
    count(pair);
  }
  return new Map(
    named.map(({ album: { key, ageFromMa, ageToMa }, name, pair }) => {
      const alone = counts.get(pair) === 1 || ageFromMa == null || ageToMa == null;
      const ageRange = alone ? null : albumAgeRange(t, { ageFromMa, ageToMa }, language);
      const isElsewhere = counts.get(name) !== counts.get(pair);
      return [key, { name, ageRange, isElsewhere }];
    }),
  );
}

export function albumVolumeName(t: Translate, name: string, volume: number): string {
  return volume > 1 ? `${name}\u00a0· ${t('album.volume', { n: volume })}` : name;
}

/** The album's continent, or the whole world. */
export function albumSubline(t: Translate, continent: string, widened = false): string {
  const world = t('album.hero.subline');
  const isWorld = widened || continent === 'WORLD';
  return (!isWorld && optionalLabel(t, `album.continent.${continent}`)) || world;
}
