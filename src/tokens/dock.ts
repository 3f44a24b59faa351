import { keySlot, keySlotSm, mapDock, mapHud, mapHudHeight, screenGutter, space } from './layout';
import { lineHeight } from './palette';
import { posterAspect, posterFullMinWidth } from './posterTokens';
import { findScreen } from './screens';
import { scanCharge } from './sweep';

/** Distances from the screen's bottom edge. */
export type MapDockLayout = {
  tabBarBottom: number;
  tabBarTop: number;
  attributionBottom: number;
  keyBottom: number;
  keyTop: number;
  hintBottom: number;
  locateBottom: number;
  compassBottom: number;
  cameraBottom: number;
  sceneBottom: number;
};

/** What floats over the map's lower part, built from the bottom up so that nothing overlaps. */
export function mapDockLayout(bottomInset: number): MapDockLayout {
  const { tabBar, attribution, fab } = mapDock;
  const tabBarBottom = Math.max(bottomInset, tabBar.minBottom);
  const tabBarTop = tabBarBottom + tabBar.height;
  const attributionBottom = tabBarTop + attribution.gap;
  const keyBottom = attributionBottom + attribution.height + attribution.gap;
  const keyTop = keyBottom + keySlot;
  const locateBottom = keyTop + space.md;
  return {
    tabBarBottom,
    tabBarTop,
    attributionBottom,
    keyBottom,
    keyTop,
    hintBottom: keyTop + space.sm,
    locateBottom,
    compassBottom: locateBottom + fab + space.sm,
    cameraBottom: keyTop + space.lg,
    sceneBottom: tabBarTop + space.lg,
  };
}

/** Distances from the screen's top edge. */
export type MapHudLayout = {
  row1Top: number;
  row2Top: number;
  row2Bottom: number;
  belowRow2: number;
  cameraTop: number;
};

export function mapHudLayout(topInset: number): MapHudLayout {
  const row1Top = topInset + mapHud.top;
  const row2Top = row1Top + mapHudHeight + mapHud.rowGap;
  const row2Bottom = row2Top + mapHud.chipHeight;
  return {
    row1Top,
    row2Top,
    row2Bottom,
    belowRow2: row2Bottom + space.sm,
    cameraTop: row2Bottom + space.lg,
  };
}

export const MAP_HUD_CHARGE_LEFT = screenGutter + mapHud.level.side + mapHud.gap;
export const MAP_FAB_SIZE = mapDock.fab;
export const MAP_FAB_GAP = 12;
export const MAP_FAB_EDGE = 12;
/** Hints over the map keep clear of a column of round buttons. */
export const MAP_HINT_SIDE = screenGutter + mapDock.fab + space.sm;
export const MAP_HINT_LINES = 2;
/** Why a scan was refused is told to its end. */
export const MAP_REFUSAL_LINES = 4;

export function mapHudTaskLeft(chargeShown: boolean): number {
  return MAP_HUD_CHARGE_LEFT + (chargeShown ? scanCharge.block.width + mapHud.gap : 0);
}

/** Bottom offset of a button in a stack, counted from the lowest. */
export function mapScreenFabBottom(index: number): number {
  return MAP_FAB_EDGE + index * (MAP_FAB_SIZE + MAP_FAB_GAP);
}

export function findBottomInset(bottomInset: number): number {
  return Math.max(bottomInset, findScreen.bottomMin) + findScreen.bottomGap;
}

/** Everything that shares a find screen with the poster: headline, attribution, one row, two keys. */
const findColumn =
  findScreen.top +
  lineHeight.display +
  findScreen.headlineGap +
  2 * findScreen.attributionGap +
  lineHeight.attribution +
  findScreen.row.height +
  findScreen.quietGap +
  lineHeight.caption +
  findScreen.minFooterGap +
  keySlot +
  findScreen.keysGap +
  keySlotSm;

type Size = { width: number; height: number };
type Insets = { top: number; bottom: number };

const findPosterRoom = (window: Size, insets: Insets) =>
  window.height - insets.top - findBottomInset(insets.bottom) - findColumn;

/** The largest poster with which a find fits one screen; a short window never makes it a tile. */
export function findPosterWidth(window: Size, insets: Insets, extra = 0): number {
  const free = findPosterRoom(window, insets) - extra;
  const byHeight = Math.min(
    Math.max(Math.floor(free / posterAspect), posterFullMinWidth),
    findScreen.posterMax,
  );
  return Math.min(byHeight, window.width - 2 * findScreen.posterSideMin);
}

/** Whether so short a window has to scroll to the row under a find, and its headline leaves for it. */
export function findRowIsBelow(window: Size, insets: Insets): boolean {
  const beyond = findPosterWidth(window, insets) * posterAspect - findPosterRoom(window, insets);
  return beyond > findScreen.quietGap + lineHeight.caption + findScreen.minFooterGap;
}
