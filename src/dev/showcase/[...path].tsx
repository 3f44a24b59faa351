import { useLocalSearchParams } from 'expo-router';
import { Fragment } from 'react';
import { pages } from '../pages/pages';
import { pieces } from '../pieces/pieces';

/** Opens any case: `/pouch?giftCase=sheetMany` is in `pages`, `/stones/shelves` in `pieces`. */
export default function CaseRoute() {
  const { path, ...names } = useLocalSearchParams<Record<string, string>>();
  const [page = '', id = ''] = [path].flat();
  // The map takes long to mount, so it stays mounted and changes its case itself.
  const key = page === 'map' ? page : JSON.stringify([path, names]);
  return <Fragment key={key}>{pieces[page]?.[id] ?? pages[page]?.({ id, ...names })}</Fragment>;
}
