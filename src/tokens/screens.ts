import {
  badgeSet,
  coachDelayMs,
  coachMark,
  duration,
  emptyStateIconSize,
  eraDisc,
  eventScreen,
  fit,
  headPlate,
  keyCap,
  keySlotSm,
  levelSquare,
  mapDock,
  mapHud,
  plateRow,
  posterRoom,
  pressScale,
  radius,
  screenBar,
  segStrip,
  settingsRow,
  smallIconSize,
  space,
  sticker,
} from './layout';
import { lineHeight } from './palette';
import { posterStudy } from './posterTokens';

// One group per screen, or for a few that were made together. Other screens use them too.
// Names that end in `Lines` are the maximum number of lines; skeleton and loading counts are numbers
// of placeholders.

/** The scan report and other screens that show a result around a poster. */
export const findScreen = {
  ...eventScreen,
  posterMax: posterRoom.max,
  posterSideMin: posterRoom.sideMin,
  row: plateRow,
  albumSeg: {
    ...segStrip,
    extraGap: 8,
    extraWidth: 14,
    extraLabelMinScale: fit.minScale.chip,
  },
  bottomMin: 16,
  bottomGap: 8,
  plateIcon: emptyStateIconSize,
};

export const cardScreen = {
  bar: screenBar,
  typeChip: { height: mapHud.chipHeight, padX: 12, icon: 16, iconGap: 4, skeletonWidth: 132 },
  posterTop: 8,
  eraDisc,
  nameGap: 20,
  blockGap: 12,
  plate: { pad: 16, titleGap: 12, scaleGap: 16 },
  rail: 4,
  bottomGap: 24,
};

const entryPreview = badgeSet.event.box;

export const profileScreen = {
  top: 8,
  heroGap: 16,
  blockGap: 12,
  sectionGap: 24,
  namePlaceholder: { width: 160, height: 24 },
  level: levelSquare,
  hero: { gap: 8, padX: 12, padY: 8 },
  /** A tile's height is `base` plus `textBlock` times the font scale. */
  entry: {
    gap: 8,
    pad: 12,
    preview: entryPreview,
    previewGap: 8,
    icon: 32,
    base: 2 * space.md + entryPreview + space.sm,
    textBlock: lineHeight.subtitle + lineHeight.caption,
    pressScale,
  },
  stats: { height: 56, gap: 8, errorIcon: 20 },
  row: settingsRow,
  account: {
    pad: 16,
    textBlock: lineHeight.subtitle + space.xs + 2 * lineHeight.caption,
    keyGap: 12,
  },
  footerGap: 20,
  headlineMaxFontScale: 1,
};

const browserDisc = 32;

/** The album tab, the screen of one album and the list of eras. */
export const albumScreen = {
  head: { top: 4, height: 60 },
  rowGap: 12,
  switch: { height: 44, pad: 4, labelMinScale: fit.minScale.key },
  bodyTop: 16,
  cover: headPlate,
  volumesGap: 12,
  volumes: {
    height: 36,
    gap: 8,
    padX: 12,
    lockIcon: 14,
    reserveRight: sticker.sizeSm + space.sm,
  },
  gridTop: 16,
  grid: { gap: 12, rowGap: 12, fallbackIcon: 24 },
  sectionGap: 20,
  sectionTitleGap: 12,
  row: { height: 80, padX: 12, gap: 12, lineGap: 6, listGap: 8, coverIcon: 24 },
  era: {
    rowHeight: 64,
    disc: browserDisc,
    chevron: 16,
    rockHeight: 56,
    rockIndent: browserDisc + space.md,
    rockCover: 32,
    /** An era without finds. */
    emptyInkOpacity: 0.3,
  },
  branchSkeletonRows: 5,
  newCellStaggerMs: 60,
  titleMaxFontScale: 1,
};

/**
 * Height of the row below an album's cover. The same in all tabs of the album, so that the content
 * below does not jump.
 */
export const chipRowSlotHeight =
  albumScreen.volumesGap + albumScreen.volumes.height + albumScreen.gridTop;

export const authScreen = {
  mark: 112,
  nameGap: 16,
  taglineGap: 8,
  stripGap: 24,
  noteSlot: 2 * lineHeight.caption,
  noteGap: 12,
  keysGap: 8,
  googleHeight: keyCap.heightSm,
  googleIcon: 18,
  googleGap: 12,
  nameMaxFontScale: 1,
};

/** Offers that ask a guest to sign in. */
export const guestAsks = { perkSlots: 3, preview: { icon: 40, bodyLines: 2 }, bodyLines: 2 };

export const assembliesScreen = {
  listTop: 8,
  listGap: 12,
  bottomGap: 24,
  cover: headPlate,
  block: {
    pad: 16,
    rail: cardScreen.rail,
    tagHeight: lineHeight.tag + space.sm,
    barGap: 12,
    planGap: 12,
    footGap: 12,
    partIcon: 14,
    chipIcon: 16,
  },
};

export const dataSourcesScreen = {
  contentTop: 8,
  introGap: 16,
  noteGap: 16,
  bottomGap: 24,
  plate: { pad: 16, gap: 12, lineGap: 4, linkIcon: 20 },
};

export const sheets = {
  maxHeightRatio: 0.82,
  handle: { area: 48, width: 44, height: 4, top: 16 },
  titleGap: 16,
  bottomGap: 16,
  /** How far a sheet slides up when it opens. */
  liftFrom: space.xxxl,
  dismissMs: 180,
  point: {
    /** A sheet of this height shows the scan button. */
    minHeight: 332,
    rowGap: 12,
    platePad: 12,
    pool: { top: 16, countGap: 8, plate: 60, gap: 8, plusWidth: 44, nameGap: 4, creditGap: 4 },
  },
  signalTab: { padY: 12, padX: 16, gap: 4, icon: 20, promiseLines: 2, tuck: radius.lg },
  log: { dayTop: 16, rowGap: 12, timeWidth: 48 },
  icon: { more: 20, check: 22 },
  dialog: {
    inMs: 160,
    scaleFrom: 0.96,
    spring: { tension: 110, friction: 9 },
    maxWidth: 420,
    maxHeightRatio: 0.86,
  },
};

const badgeStrip = { height: 6, gap: 3, radius: 3, maxSegments: 5 };

export const badgesScreen = {
  cover: { sigilGap: 12 },
  grid: { columns: 3, gap: 8, rowGap: 8 },
  tile: {
    padY: 12,
    padX: 8,
    nameGap: 8,
    stripGap: 8,
    numberGap: 4,
    base: 2 * space.md + badgeSet.tile.box + 2 * space.sm + badgeStrip.height + space.xs,
    textBlock: 2 * lineHeight.caption + lineHeight.tag,
    pressScale,
  },
  strip: badgeStrip,
  sectionGap: 20,
  sectionTitleGap: 12,
  loadingTiles: 6,
};

const heroPanelHeight = 12;
const cellPanelHeight = 8;

export const looksScreen = {
  head: { backGap: 12 },
  heroTop: 12,
  hero: {
    height: profileScreen.level.side + space.xs + heroPanelHeight,
    panelGap: 4,
    panelHeight: heroPanelHeight,
    gap: 8,
    padX: 12,
    padY: 4,
  },
  sectionTop: 16,
  sectionGap: 20,
  sectionTitleGap: 12,
  grid: { columns: 3, gap: 12, rowGap: 12 },
  cell: {
    pad: 8,
    panelGap: 4,
    panelHeight: cellPanelHeight,
    labelGap: 8,
    base: 2 * space.sm + mapHud.level.side + space.xs + cellPanelHeight + space.sm,
    lockIcon: 20,
    pressScale,
  },
  loadingCells: 6,
  bottomGap: 24,
};

/** The invite screen, the invite code and the gift box. */
export const invite = {
  pairTop: 12,
  pair: { gap: 20, labelGap: 8, condLines: 2, nestIcon: 32 },
  blockGap: 20,
  countGap: 12,
  countIcon: 18,
  code: {
    pad: 12,
    labelGap: 4,
    letterSpacing: 2,
    icon: 22,
    skeletonWidth: 160,
    skeletonHeight: 28,
    copiedMs: 1500,
  },
  onboardLine: { padY: 8, padX: 12, icon: 20, iconGap: 8 },
  field: { height: keySlotSm, padX: 12, ring: 2, noteGap: 4, keyGap: 12 },
  box: { side: 144, lidHeight: 36, lidOverhang: 4, ribbon: 16, bow: 28, pressScale },
};

/** Positions of the stars: `dx` from the given edge, `cy` from the top of the grid. */
export const albumClosedScreen = {
  gridTop: sticker.sizeSm / 2 + space.xs,
  gridRows: 3,
  row: { height: 56, keyGap: 16, blockGap: 8 },
  wave: { startMs: 1500, stepMs: 40, peakScale: 1.06, halfMs: 120 },
  stars: [
    { edge: 'left' as const, dx: 4, cy: 0, size: 28, ink: 'white' as const },
    { edge: 'right' as const, dx: -28, cy: -6, size: 20, ink: 'white' as const },
    { edge: 'left' as const, dx: 40, cy: -12, size: 16, ink: 'era' as const },
  ],
};

/** The pouch and its stones, the hour of the walk call, where to look, and goals. */
export const homeCall = {
  ask: { titleLines: 2, bodyLines: 3 },
  profileHintLines: 2,
  hourSheet: { columns: 4, chipHeight: mapDock.fab, gap: 8 },
  pouchFab: { badge: 20, badgeInset: 6 },
  pouch: { columns: 3, gap: 12, pebbleRatio: 0.62, statusLines: 2 },
  stone: {
    aspect: 0.84,
    min: 180,
    max: 260,
    sideMin: 48,
    radii: [0.5, 0.42, 0.48, 0.4] as [number, number, number, number],
    rimRatio: 0.08,
    glyphRatio: 0.4,
    gap: 16,
    nameGap: 12,
  },
  /**
   * The crust is a grid of pieces. Once the fraction `autoFinish` is rubbed off, the rest falls
   * automatically.
   */
  rub: {
    cols: 7,
    rows: 6,
    brush: 28,
    autoFinish: 0.6,
    autoMs: 2000,
    fallMs: duration.slow,
    fallDy: 24,
    hapticEvery: 4,
    crustShade: [0, 0.08, 0.16],
    waitOpacity: 0.85,
  },
  reveal: { glyphFrom: 0.8, rowDelayMs: 400, glintMs: 600, glintWidth: 0.18 },
  shelfCell: { geodeRatio: 0.64, glyphRatio: 0.32, stripInset: 8, steps: 3 },
  mineralSheet: { lockIcon: 16 },
  goal: {
    side: mapHud.chipHeight,
    ring: 2,
    figure: 24,
    fallbackIcon: 20,
    tag: { height: 18, padX: 8, gap: 4 },
  },
  where: { fitPoints: 3, subLines: 2, figure: 48 },
};

export const study = {
  star: { sm: posterStudy.tile, md: posterStudy.full, lg: { star: 18, gap: 4 } },
  stripGap: 8,
  dot: 8,
  inset: 4,
  row: { height: 72, figure: 48, keyWidth: 116, gap: 12, pad: 12 },
  sectionGap: 24,
  emptyLines: 2,
  skeletonRows: 3,
  fact: { lines: 3, pad: 16, gap: 8 },
  scene: {
    figureRatio: 0.62,
    starFrom: 1.6,
    factRise: 12,
    factDelayMs: 300,
  },
  /** Higher counts are shown as this number and a plus sign. */
  badgeMax: 9,
};

export const gifts = {
  shelf: { gap: 8, lineGap: 4, pillPadX: 8 },
  /** With more pages than `dotsMax`, a number replaces the dots. */
  sheet: {
    posterWidth: 128,
    pageGap: 12,
    dot: 6,
    dotGap: 8,
    dotsMax: 7,
    noteLines: 2,
    slotLines: 2,
    blockGap: 12,
    chipGap: 8,
    chipMaxWidth: 168,
    chipIcon: smallIconSize,
  },
  pending: { rowGap: 8, errorMs: 3000 },
  friend: { columns: 3, rows: 2, tileGap: 8, tilePad: 8, noneLines: 3, confirmMs: 3000 },
  friends: { emptyIcon: 48, emptyLines: 3, skeletonRows: 3 },
  /**
   * Fractions of the cell. On a separate tile, the ribbon is further inside, so that it stays
   * visible.
   */
  ribbon: { cellInset: 0.12, cellBand: 0.09, tileInset: 0.3 },
};

export const trades = {
  pouch: {
    blockHeight: 56,
    blockIcon: 20,
    blockGap: 16,
    introGap: 8,
    introPad: 16,
    introIcon: 24,
    introLines: 3,
  },
  arrow: { width: 32, icon: 24 },
  sheet: { sideKeyWidth: study.row.keyWidth, metaLines: 3, takenMs: 2000, plateFigure: 0.6 },
  shelf: { tradedMs: 1500, takeAllGap: 12, emptyLines: 2 },
  screen: {
    headGap: 8,
    headLines: 3,
    bodyGap: 16,
    stateTop: 20,
    stateIcon: 48,
    stateLines: 4,
    footGap: 8,
    footBottom: 16,
    skeletonRows: 3,
  },
  pair: { rowGap: 8, nameLines: 2, metaLines: 2, dimOpacity: 0.55 },
  /** Fractions of the cell. */
  mark: { band: 0.03, bandGap: 0.03 },
  box: { band: 6, bandGap: 4 },
};

export const starterKit = {
  tile: { columns: 3, gap: 8, pad: 12, icon: 28, nameGap: 8, nameLines: 2, ring: 2 },
  hintLines: 2,
  heroGap: 16,
  hudLockIcon: 16,
  miniIcon: 20,
};

export const newbieWeek = {
  cell: { gap: 4, height: 44, glyph: 20, ring: 2, sealShift: 6 },
  statusLines: 2,
  chip: { height: 28, padX: 8, dot: 8, dotGap: 4, glyph: 16, glyphGap: 8, width: 120 },
  gift: { icon: 24, gap: 12, lines: 2, rowGap: 8 },
  kitClosed: { nextLines: 2 },
  screen: {
    tilePad: 12,
    tileGap: 8,
    oldest: { height: 64, ageWidth: 88 },
    badgeDisc: 36,
    icon: 20,
  },
};

export const firstFinder = {
  inline: { flag: 14, gap: 4 },
  sheetLine: { lines: 2 },
  stats: { flag: 16, flagGap: 4 },
};

export const walkSummary = {
  metaGap: 4,
  rowsTop: 16,
  rowGap: 8,
  rowPad: 12,
  rareRing: 2,
  albumsMax: 2,
  fill: { startMs: 600, stepMs: 160 },
  /** The map of a short walk shows at least `minSpanM` metres in each direction. */
  path: { height: 96, pad: 16, line: 2, dot: 6, dotRing: 2, minSpanM: 150 },
  nextGoal: { captionLines: 2 },
};

/** The introduction and its coach marks. */
export const onboarding = {
  titleLines: 2,
  bodyLines: 3,
  gap: 16,
  titleMaxFontScale: 1,
  /** In a split screen that leaves less room, there is no picture. */
  minPictureHeight: 48,
  fixSlowMs: 15000,
  /** Three posters. Shifts and drops are fractions of a poster's width. */
  fan: { spanRatio: 1.7, sideScale: 0.84, sideShift: 0.42, sideDrop: 0.06, sideRotateDeg: 8 },
  radar: {
    sizeRatio: 0.92,
    rings: [0.36, 0.68, 1],
    icon: 32,
    points: [
      { deg: -60, r: 0.62, era: 'CRETACEOUS' as const },
      { deg: 20, r: 0.82, era: 'JURASSIC' as const },
      { deg: 110, r: 0.56, era: 'QUATERNARY' as const },
      { deg: 170, r: 0.84, era: 'PERMIAN' as const },
      { deg: 245, r: 0.7, era: 'DEVONIAN' as const },
    ],
  },
  window: { maxAspect: 1.1, chipInset: 12 },
  coach: coachMark,
};

export const onboardingMotion = {
  sideDelayMs: 120,
  sideSlide: 0.2,
  stepMs: 80,
  coachDelayMs,
};

/** The progress of an app update, shown above every screen. */
export const appUpdate = { layer: 10, radius: 12, fontSize: 14 };
