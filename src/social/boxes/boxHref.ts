import type { Href } from 'expo-router';
import { giftBoxRefOfKey } from '../gifts/giftBoxes';
import type { BoxQueueEntry } from './boxQueue';

/** Where a box is opened. */
export function boxHref(
  entry:
    | Pick<BoxQueueEntry & { kind: 'gift' }, 'kind' | 'key'>
    | Pick<BoxQueueEntry & { kind: 'trade' }, 'kind' | 'id'>,
): Href {
  if (entry.kind === 'trade') return { pathname: '/trade-box/[id]', params: { id: entry.id } };
  const { code, id } = giftBoxRefOfKey(entry.key);
  return code === undefined
    ? { pathname: '/gift/in/[id]', params: { id } }
    : { pathname: '/gift/[code]', params: { code } };
}
