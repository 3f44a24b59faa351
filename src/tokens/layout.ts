import { keyCap } from './keyCap';
import { lineHeight } from './palette';

export { keyCap };

// Lengths are in layout pixels, times in milliseconds, angles in degrees, ratios and opacities from
// 0 to 1.

// Base scales

export const space = { xs: 4, sm: 8, md: 12, lg: 16, xl: 20, xxl: 24, xxxl: 32 };
export const screenGutter = space.lg;
/** Width of a column, in whole pixels, of a grid between the screen's gutters. */
export const columnWidth = (windowWidth: number, grid: { columns: number; gap: number }) =>
  Math.floor((windowWidth - 2 * screenGutter - (grid.columns - 1) * grid.gap) / grid.columns);
export const radius = { sm: 10, md: 16, hud: 20, key: 22, lg: 24, pill: 999 };
export const stroke = { hair: 1, base: 1.5, strong: 2 };
/** Minimum side of anything that can be pressed. */
export const touchMin = 44;
/** Size of the box around small buttons, for reliable presses. */
export const touchBox = 48;
/** Maximum font scale: `screen` for texts in a fixed layout, `reading` for long texts. */
export const fontScaleCap = { screen: 1.3, reading: 2 };
/** Height of a button including the solid edge below it. */
export const keySlot = keyCap.height + keyCap.edge;
export const keySlotSm = keyCap.heightSm + keyCap.edgeSm;
/** How far a text may shrink to fit its width. */
export const fit = { minScale: { text: 0.8, key: 0.75, chip: 0.7, keyName: 0.85 } };
export const duration = {
  fast: 120,
  base: 180,
  slow: 260,
  reveal: 820,
  scanSweep: 900,
  stagger: 40,
};
export const mapCtaPulse = { minOpacity: 0.6, halfMs: 800 };
export const mapHudHeight = 60;
export const summaryRowHeight = 56;
export const overlayPlateMaxWidth = '86%';

// Elements and common layouts. Those of whole screens are in `screens.ts`.

/** Layout of full-screen events: headline, content and footer buttons. */
export const eventScreen = {
  gutter: 20,
  top: 8,
  headlineGap: 16,
  /** Between a poster and its image credit. */
  attributionGap: 4,
  /** Above a secondary line. */
  quietGap: 8,
  minFooterGap: 16,
  keysGap: 8,
  headlineMaxFontScale: 1,
};
/** Size of a poster that has the screen's width to itself. */
export const posterRoom = { max: 290, sideMin: 35 };
/** Plates side by side under a poster. `xpWidth` is the width of the XP plate. */
export const plateRow = { height: 56, gap: 8, xpWidth: 92, padX: 12, lineGap: 6 };
/** A progress bar made of segments. */
export const segStrip = { height: 10, gap: 3, radius: 3 };
/** The coloured plate at the top of a collection. */
export const headPlate = { height: 80, padX: 16 };
/** The large level display, also used to preview a look. */
export const levelSquare = { side: 96, ring: 4, barHeight: 6, barInset: 10, barSide: 12 };
/** A tip that points at a control. */
export const coachMark = { pad: 12, lines: 2, rowGap: 4, gap: 8, nub: { w: 14, h: 7 } };
export const coachDelayMs = 400;
export const settingsRow = { height: 52, padX: 16, icon: 20, iconGap: 12 };
export const emptyStateIconSize = 48;
/** Icon of an era beside a heading. */
export const eraDisc = 24;
/** Default icon size: on round buttons and tabs, and beside rows. */
export const defaultIconSize = 24;
/** Icons in small buttons and toasts. */
export const smallIconSize = 16;
/** Scale of a tile while it is pressed. */
export const pressScale = 0.96;
export const eraStripHeight = 10;
export const plateContentRatio = 0.68;
export const plateOutline = stroke.base;
export const hatchPlateStep = 7;
/** Era colours with a lower luminance are mixed with white before they fill a card. */
export const cardFieldLightSplit = 0.2;
export const cardFieldLiftAmount = 0.22;
export const lockedSilhouetteOpacity = 0.55;
export const previewPoolPlateSide = 44;
export const pointRefreshRowHeight =
  Math.max(lineHeight.micro, lineHeight.readoutSm) + 2 * space.sm;
export const walkRingSize = 28;
export const walkRingStroke = 3;
export const revivalRowIconSize = 22;
export const sheetChipHeight = lineHeight.micro + 2 * space.xs;
export const lowTideBlockHeight = sheetChipHeight + space.xs + 2 * lineHeight.caption;
export const assemblyPlateSide = 64;
export const partSlotSide = 20;
export const profileReadoutHeight = 2 * space.lg + 3 * lineHeight.readoutSm + 2 * space.xs;
export const profileHintReserveHeight = 3 * lineHeight.caption;
export const controlSlotWidth = 52;
export const levelUpPlateHeight = 56;
export const summaryCellSide = 40;
export const albumRowCover = 48;
export const albumSheetFigure = 144;
export const hudLevel = { disc: 36 };
export const hudLevelHint = { holdMs: 4000, fadeMs: 180 };
export const xpBar = { height: 8, levelSlot: 28, fillMs: 600 };
export const albumGrid = {
  columns: 4,
  nameGap: 4,
  nameSlot: lineHeight.caption,
  figureRatio: 0.72,
  seal: 18,
  sealIcon: 12,
};
export const sticker = { size: 64, sizeSm: 40, edge: 3, rotateDeg: -6, glyph: 36, glyphSm: 22 };
export const hudTask = { icon: 20 };
export const walkTaskSheet = { disc: 48, icon: 24, sentenceLines: 2 };
export const weatherChip = { icon: 20, holdMs: 6000 };
export const cardMomentStamp = {
  height: 28,
  icon: 14,
  rotateDeg: sticker.rotateDeg,
  maxWidthRatio: 0.5,
};
export const rangeRing = {
  width: stroke.strong,
  ghostWidth: stroke.base,
  ghostDash: [2, 2],
  holdMs: 1200,
  fadeMs: 400,
};

// The map

export const mapHud = {
  top: 4,
  gap: 8,
  rowGap: 12,
  level: { side: 60, ring: 3, barHeight: 4, barInset: 6 },
  taskBar: xpBar.height,
  chipHeight: 36,
  taskDoneIcon: 18,
  taskRow2: 24,
  albumSeg: { width: 8, height: 12, gap: 3, radius: 2 },
};

export const mapDock = {
  tabBar: { height: 64, side: 12, minBottom: 12 },
  attribution: { height: lineHeight.attribution + space.xs, padX: 8, gap: 4 },
  fab: 48,
  icon: defaultIconSize,
  hintShadow: 6,
  /** The compass is shown when the map is rotated further than this from north. */
  compassMinDeg: 5,
  /** The map does not zoom out further than this to show two positions at once. */
  fitMinZoom: 15,
};

/** The row with the back button at the top of a screen. */
export const screenBar = { top: 4, height: mapDock.fab, bottomGap: 8 };

/**
 * Point markers. Cluster radii depend on the zoom. `travelMs` and similar names are timings of the
 * signal pulse.
 */
export const mapPoint = {
  disc: 21,
  edge: 2,
  targetRing: 3,
  emptyRing: 3,
  glow: 34,
  glyph: 20,
  locality: { r: 25, width: 2, opacity: 0.77 },
  shadow: { dy: 5, blur: 0.6 },
  badge: { r: 10, icon: 12, distance: 21 },
  cluster: { base: 22, z11: 24, z14: 26, z17: 28, text: 15 },
  signal: {
    disc: 27,
    glyph: 24,
    pulse: {
      periodMs: 2400,
      travelMs: 1600,
      rise: 20,
      width: 3,
      opacityFrom: 0.85,
      opacityTo: 0,
    },
    still: { gap: 8, opacity: 0.5 },
    appear: { ms: 420, overshoot: 4 },
    pip: { r: 14, glyph: 16 },
    gift: { r: 9, glyph: 12 },
  },
  flag: { appear: { ms: 360, overshoot: 2 } },
};

export const mapPlayer = { core: 18, ring: 3, halo: 34, noseWidth: 10, noseHeight: 7 };

/** `dash` is in multiples of the line's width. */
export const mapRoute = {
  width: 4,
  dash: [0.5, 2.5],
  chipHeight: lineHeight.tag + space.sm,
  chipPadX: 8,
  chipMaxOffset: 96,
  /** From the centre of the distance chip to its ends. */
  chipReach: 32,
  /** The camera zooms out this far to show the whole route. Street names are still visible. */
  fitMinZoom: 14.5,
};

// Badge lenses

export const badgeSet = {
  sheet: {
    box: 88,
    edge: 5,
    glass: 61,
    glyph: 36,
    dash: 5,
    tag: { w: 30, h: 22, bar: 3, barH: 12, gap: 3 },
  },
  tile: {
    box: 72,
    edge: 4,
    glass: 50,
    glyph: 30,
    dash: 4,
    tag: { w: 26, h: 18, bar: 2.5, barH: 10, gap: 2.5 },
  },
  event: {
    box: 48,
    edge: 3,
    glass: 33,
    glyph: 20,
    dash: 3,
    tag: { w: 22, h: 15, bar: 2.5, barH: 8, gap: 2 },
  },
  mini: {
    box: 32,
    edge: 2,
    glass: 22,
    glyph: 12,
    dash: 2,
    tag: { w: 15, h: 11, bar: 1.5, barH: 6, gap: 1.5 },
  },
  tagMaxBars: 3,
  /** A badge reaches a new grade: its lens pulses and its tag changes. */
  step: {
    atMs: 420,
    pulse: 1.18,
    pulseMs: duration.slow,
    outMs: duration.fast,
    inMs: duration.base,
    fromScale: 0.4,
    pulseRise: 0.4,
    barsBack: 1.6,
  },
  glyphStroke: 2,
  // Offsets and radii are fractions of the box.
  gloss: { dx: -0.18, dy: -0.26, rx: 0.16, ry: 0.09, rotateDeg: -30 },
  sparkle: { at: 0.15, outer: 0.14, inner: 0.045 },
  /** Layers of the glass from top to bottom, as fractions of its height. */
  strata: [
    { era: 'NEOGENE' as const, share: 0.26 },
    { era: 'CRETACEOUS' as const, share: 0.22 },
    { era: 'JURASSIC' as const, share: 0.26 },
    { era: 'TRIASSIC' as const, share: 0.26 },
  ],
};
