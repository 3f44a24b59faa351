import { findBottomInset } from '@/tokens/dock';
import { eventScreen, keySlot, keySlotSm, plateRow, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { homeCall } from '@/tokens/screens';
import type { StoneLoudness } from './stoneResult';

type Size = { width: number; height: number };

/** Height of the three lines under an opened stone, at font scale `s`. */
export const stoneLinesHeight = (s: number): number =>
  (lineHeight.title + lineHeight.readoutSm + lineHeight.caption) * s + 2 * space.xs;

export const STONE_QUIET_LINES = 2;
export const stoneQuietHeight = (s: number): number => STONE_QUIET_LINES * lineHeight.caption * s;

const { aspect, min, max, sideMin, gap, nameGap } = homeCall.stone;
const { top, quietGap, minFooterGap, keysGap } = eventScreen;

/** The largest stone that fits on one screen with everything around it. */
export function stoneSize(
  frame: Size,
  insets: { top: number; bottom: number },
  s: number,
  linesHeight = stoneLinesHeight(s),
): Size {
  const around =
    top +
    lineHeight.display +
    2 * gap +
    linesHeight +
    nameGap +
    plateRow.height +
    quietGap +
    stoneQuietHeight(s) +
    minFooterGap +
    keySlot +
    keysGap +
    keySlotSm;
  const free = frame.height - insets.top - findBottomInset(insets.bottom) - around;
  const byHeight = Math.min(max, Math.max(min, Math.floor(free / aspect)));
  const width = Math.min(byHeight, frame.width - 2 * sideMin);
  return { width, height: Math.round(width * aspect) };
}

const { headline, summaryRows, counterTick, halo, sparks } = reveal;
const { rowDelayMs, glintMs } = homeCall.reveal;

/** When the row under the stone has appeared and animates the changes. */
export const STONE_ACCENT_MS = rowDelayMs + summaryRows.inMs;

/** When the last spark of a burst has faded. */
export const burstEndMs = ({ startMs, count, staggerMs, lifeMs }: typeof sparks.large) =>
  startMs + (count - 1) * staggerMs + lifeMs;

export function stoneRevealEndMs(loudness: StoneLoudness, reduceMotion: boolean): number {
  const ends = [headline.inMs, STONE_ACCENT_MS + counterTick.ms];
  if (loudness !== 'quiet' && !reduceMotion) ends.push(burstEndMs(sparks[loudness]));
  if (loudness === 'large') {
    ends.push(halo.startMs + halo.inMs);
    if (!reduceMotion) ends.push(headline.inMs + glintMs);
  }
  return Math.max(...ends);
}
