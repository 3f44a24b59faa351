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

/**
 * Positions of the controls over the map's lower part, calculated from the bottom up so that none
 * overlap.
 */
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
const MAP_FAB_GAP = 12;
export const MAP_FAB_EDGE = 12;
/** Keeps hints over the map clear of the column of round buttons. */
export const MAP_HINT_SIDE = screenGutter + mapDock.fab + space.sm;
export const MAP_HINT_LINES = 2;
/** More lines than other hints: the reason why a scan was rejected must not be cut off. */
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

/** Height of everything else on a find screen: headline, attribution, one row and two buttons. */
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

/**
 * Largest poster that lets a find fit on one screen. On a low screen it keeps the minimum width of
 * a full poster.
 */
export function findPosterWidth(window: Size, insets: Insets, extra = 0): number {
  const free = findPosterRoom(window, insets) - extra;
  const byHeight = Math.min(
    Math.max(Math.floor(free / posterAspect), posterFullMinWidth),
    findScreen.posterMax,
  );
  return Math.floor(Math.min(byHeight, window.width - 2 * findScreen.posterSideMin));
}

/**
 * True if the screen is so low that the row below a find starts outside it. The report then scrolls
 * down to the row, past the headline.
 */
export function findRowIsBelow(window: Size, insets: Insets): boolean {
  const beyond = findPosterWidth(window, insets) * posterAspect - findPosterRoom(window, insets);
  return beyond > findScreen.quietGap + lineHeight.caption + findScreen.minFooterGap;
}
