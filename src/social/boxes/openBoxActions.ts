import { type Href, router } from 'expo-router';
import { type GiftBoxRef, giftBoxKey, giftBoxRefOfKey } from '../gifts/giftBoxes';
import { noteGiftBoxShown } from '../gifts/giftsStore';
import { noteTradeBoxShown } from '../trades/tradesStore';

type Box = { kind: 'gift'; key: string } | { kind: 'trade'; id: string };
type How = {
  /** In place of the screen that is open. */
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
  // At once, before its screen is there: nobody else opens it meanwhile.
  if (box.kind === 'gift') noteGiftBoxShown(box.key);
  else noteTradeBoxShown(box.id);
  router[replace ? 'replace' : 'push'](hrefOf(box));
}

/** By the code of its link, or by what else names it. */
export const openGiftBox = (gift: GiftBoxRef | string, how?: How): void =>
  openBoxEntry({ kind: 'gift', key: typeof gift === 'string' ? gift : giftBoxKey(gift) }, how);

export const openTradeBox = (id: string, how?: How): void =>
  openBoxEntry({ kind: 'trade', id }, how);
