import type { StoneCollectionAnswer, StoneMineral } from '@/contract/pouch';
import type { MaterialIconName } from '@/foundation/ui/iconNames';
import type { Translate } from '@/i18n/translate';
import { shelfSections } from '@/study/pouchTexts';
import { localized } from '@/study/stoneResult';
import { albumGrid } from '@/tokens/layout';

export type ShelfCellContent =
  | {
      kind: 'found';
      id: string;
      name: string;
      glyph: MaterialIconName;
      /** Missing for junk items. */
      studyLevel?: number;
    }
  | { kind: 'locked' }
  /** Placeholder while the shelves load. */
  | { kind: 'stub' };

export type ShelfEntry =
  | {
      type: 'section';
      key: string;
      title: string;
      count: string;
      hint: string | null;
      /** The first header, directly below the cover. */
      first: boolean;
    }
  | { type: 'row'; key: string; cells: ShelfCellContent[]; first: boolean };

const { columns } = albumGrid;
const stubs = 2 * columns;

function rowsOf(group: string, cells: ShelfCellContent[], first = false): ShelfEntry[] {
  return Array.from({ length: Math.ceil(cells.length / columns) }, (_, row) => ({
    type: 'row',
    key: `r:${group}:${row * columns}`,
    cells: cells.slice(row * columns, (row + 1) * columns),
    first: first && row === 0,
  }));
}

export const loadingShelves: ShelfEntry[] = rowsOf(
  'stub',
  Array.from({ length: stubs }, () => ({ kind: 'stub' })),
  true,
);

type Glyphs = { mineral: MaterialIconName; junk: (icon: string | null) => MaterialIconName };

/** The shelves that have content, followed by the junk items. */
export function shelfEntries(
  t: Translate,
  lang: string,
  { shelves, junk }: Pick<StoneCollectionAnswer, 'shelves' | 'junk'>,
  glyphs: Glyphs,
): ShelfEntry[] {
  const cellOf = ({ id, found, name, studyLevel }: StoneMineral): ShelfCellContent =>
    found
      ? { kind: 'found', id, name: localized(name, lang), glyph: glyphs.mineral, studyLevel }
      : { kind: 'locked' };
  const entries = shelfSections(shelves).flatMap((shelf, place): ShelfEntry[] => [
    {
      type: 'section',
      key: `s:${shelf.id}`,
      title: shelf.caption === 'anyRock' ? t('home.shelf.anyRock') : localized(shelf.name, lang),
      count: t('home.shelf.count', { found: shelf.found, total: shelf.total }),
      hint: null,
      first: place === 0,
    },
    ...rowsOf(shelf.id, shelf.minerals.map(cellOf)),
  ]);
  if (junk.items.length === 0) return entries;
  const items = junk.items.map(
    ({ id, name, icon }): ShelfCellContent => ({
      kind: 'found',
      id,
      name: localized(name, lang),
      glyph: glyphs.junk(icon),
    }),
  );
  return [
    ...entries,
    {
      type: 'section',
      key: 's:junk',
      title: t('home.shelf.junk'),
      count: String(junk.found),
      hint: t('home.shelf.junkHint'),
      first: entries.length === 0,
    },
    ...rowsOf('junk', items),
  ];
}

/** Index of the row that contains an item; -1 if there is none. */
export const entryOfItem = (entries: readonly ShelfEntry[], itemId: string | undefined): number =>
  entries.findIndex(
    (entry) =>
      entry.type === 'row' &&
      entry.cells.some((cell) => cell.kind === 'found' && cell.id === itemId),
  );
