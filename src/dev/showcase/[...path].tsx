import { useLocalSearchParams } from 'expo-router';
import { Fragment } from 'react';
import { pages } from '../pages';
import { pieces } from '../pieces/pieces';

/** Every case: `/pouch?giftCase=sheetMany` is one of `pages`, `/stones/shelves` one of `pieces`. */
export default function CaseRoute() {
  const { path, ...names } = useLocalSearchParams<Record<string, string>>();
  const [page = '', id = ''] = [path].flat();
  // The map takes long to begin anew, and changes its case by itself.
  const key = page === 'map' ? page : JSON.stringify([path, names]);
  return <Fragment key={key}>{pieces[page]?.[id] ?? pages[page]?.({ id, ...names })}</Fragment>;
}
