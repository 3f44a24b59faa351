import { albumNameOf } from '@/cards/albumNames';
import { eras } from '@/cards/eras';
import type { MapPoint, SignalPromise } from '@/contract/mapPoints';
import { isKnownCode } from '@/contract/unknownCode';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { type MapHudLayout, mapHudLayout } from '@/tokens/dock';
import { colors, lineHeight } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { readoutEra } from '../explore/pointSign';

export type SignalTabFace = {
  title: string;
  promise: string;
  fill: string;
  ink: string;
  gift: boolean;
};

const promises: Record<SignalPromise, TextKey> = {
  newCell: 'strongSignal.promise.newCell',
  rarePart: 'strongSignal.promise.rarePart',
  realFind: 'strongSignal.promise.realFind',
};

export function signalTabFace(t: Translate, point: MapPoint): SignalTabFace | null {
  const { signal } = point;
  if (!signal) return null;
  const era = readoutEra(point.paleo);
  const known = era !== eras.UNKNOWN;
  const gift = signal.gift === true;
  const album = signal.albumName ? albumNameOf(t, signal.albumName) : '';
  return {
    title: t(gift ? 'strongSignal.titleGift' : 'strongSignal.title'),
    promise: isKnownCode(signal.promise, promises) ? t(promises[signal.promise], { album }) : album,
    fill: known ? era.ink : colors.surfaceHigh,
    ink: known ? colors.mapGlyphOnFill : colors.text,
    gift,
  };
}

export function signalTabHeight(fontScale: number): number {
  const { padY, gap, promiseLines } = sheets.signalTab;
  const texts = lineHeight.subtitle + promiseLines * lineHeight.body;
  return 2 * padY + gap + texts * fontScale;
}

/** The maximum height of a point's sheet. Keeps its tab below the upper rows of the map. */
export function signalSheetCeiling(
  frameHeight: number,
  fontScale: number,
  hudLayout: MapHudLayout,
): number {
  const room = Math.min(frameHeight * sheets.maxHeightRatio, frameHeight - hudLayout.belowRow2);
  return room - signalTabHeight(fontScale);
}

export function signalSheetFrameStyle(
  frameHeight: number,
  fontScale: number,
  topInset: number,
  hasTab: boolean,
) {
  const hudLayout = mapHudLayout(topInset);
  const ceiling = signalSheetCeiling(frameHeight, fontScale, hudLayout);
  // A split screen has no room below the upper rows. The sheet covers them there.
  const room = frameHeight - hudLayout.row1Top - (hasTab ? signalTabHeight(fontScale) : 0);
  return { maxHeight: Math.max(ceiling, Math.min(room, sheets.point.minHeight)) };
}
