import { type Href, router } from 'expo-router';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey } from '../gifts/giftBoxes';
import { noteGiftBoxShown } from '../gifts/giftsStore';
import { noteTradeBoxShown } from '../trades/tradesStore';

type Box = { kind: 'gift'; key: string } | { kind: 'trade'; id: string };
type How = {
  /** Replaces the current screen instead of pushing a new one. */
  replace?: boolean;
};

function hrefOf(box: Box): Href {
  if (box.kind === 'trade') return { pathname: '/trade-box/[id]', params: { id: box.id } };
  const { code, id } = giftBoxRefOfKey(box.key);
  return code === undefined
    ? { pathname: '/gift/in/[id]', params: { id } }
    : { pathname: '/gift/[code]', params: { code } };
}

export function openBoxEntry(box: Box, { replace = false }: How = {}): void {
  // Mark it before its screen mounts, or it could be opened twice.
  if (box.kind === 'gift') noteGiftBoxShown(box.key);
  else noteTradeBoxShown(box.id);
  router[replace ? 'replace' : 'push'](hrefOf(box));
}

/** Takes the code of a link, or another reference to the gift. */
export const openGiftBox = (gift: GiftBoxRef | string, how?: How): void =>
  openBoxEntry({ kind: 'gift', key: typeof gift === 'string' ? gift : giftBoxKey(gift) }, how);

export const openTradeBox = (id: string, how?: How): void =>
  openBoxEntry({ kind: 'trade', id }, how);
