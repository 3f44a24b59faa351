import type { Look, LookPlace, LooksAnswer } from '@/contract/looks';
import { looksScreen } from '@/tokens/screens';

const { grid, loadingCells } = looksScreen;

type Header = {
  kind: 'header';
  key: string;
  place: LookPlace;
  first: boolean;
  /** The number of looks in this section that the player owns. */
  count: { owned: number; total: number } | null;
};

/**
 * One row of the wardrobe. `first` marks the first header of the list, or the first tiles of a
 * section.
 */
export type LooksListItem =
  | Header
  | { kind: 'tiles'; key: string; looks: Look[]; first: boolean }
  | { kind: 'loading'; key: string; first: boolean }
  | { kind: 'error'; key: string };

const lookPlaces: readonly LookPlace[] = ['body', 'frame', 'sticker'];

const header = (place: LookPlace, first: boolean, count: Header['count'] = null): Header => ({
  kind: 'header',
  key: `h-${place}`,
  place,
  first,
  count,
});

export function looksListItems(answer: LooksAnswer | undefined, failed: boolean): LooksListItem[] {
  if (answer) return sections(answer.looks);
  if (failed) return [header('body', true), { kind: 'error', key: 'error' }];
  const rows = Math.ceil(loadingCells / grid.columns);
  return (['body', 'frame'] as const).flatMap((place, section) => [
    header(place, section === 0),
    ...Array.from({ length: rows }, (_, row): LooksListItem => {
      return { kind: 'loading', key: `l-${place}-${row}`, first: row === 0 };
    }),
  ]);
}

function sections(looks: readonly Look[]): LooksListItem[] {
  const items: LooksListItem[] = [];
  for (const place of lookPlaces) {
    const own = looks.filter((look) => look.place === place);
    if (own.length === 0) continue;
    const owned = own.filter((look) => look.owned).length;
    items.push(header(place, items.length === 0, { owned, total: own.length }));
    for (let at = 0; at < own.length; at += grid.columns) {
      const row = own.slice(at, at + grid.columns);
      items.push({ kind: 'tiles', key: `t-${row[0]?.id}`, looks: row, first: at === 0 });
    }
  }
  return items;
}
