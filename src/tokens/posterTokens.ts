// A poster is W wide and H = round(W * posterAspect) high. Comments name each length's unit: a
// fraction of W, of H or of the art's height, layout pixels, or "ref". "Ref" means pixels on a
// poster of posterRefWidth, scaled with the poster.

export const posterAspect = 1.4;
export const posterRefWidth = 200;
/** Posters of at least this width use the full sizes; narrower ones are tiles. */
export const posterFullMinWidth = 243;

export const posterInk = '#120e09';
export const posterPaper = '#f6f1e6';
export const posterInkMuted = '#6b6358';
export const posterPaperMuted = '#b9ad9a';
export const posterSourceScrim = 'rgba(18, 14, 9, 0.62)';
/** How far a source tag's background is mixed from the field's colour towards the ink. */
export const posterSourceMix = 0.62;
/** Width of the outline, in the background's colour, around labels that cover a figure. */
export const posterRim = 2;
export const posterLight = '#ffffff';
export const posterGlow = '0 0 28px -4px rgba(243, 220, 138, 0.55)';
export const posterTagRadius = 3;
/** Fraction of the font size. */
export const posterMonogramTracking = -0.04;
export const posterPhotoUnderlayMix = 0.6;
/** In ref. */
export const posterPinDash = { dash: 3, gap: 3 };
export const posterSourcePad = { x: 5, y: 3 };
/** A four-pointed star in a 20 x 20 view box. */
export const posterStarPath =
  'M10 0C10.8 6.5 13.5 9.2 20 10C13.5 10.8 10.8 13.5 10 20C9.2 13.5 6.5 10.8 0 10C6.5 9.2 9.2 6.5 10 0Z';

/** The sheen of the top tier. Angles as in CSS: 0 points up, 90 to the right. */
export const posterHolo = {
  angleDeg: 115,
  stops: [
    { color: '#eaf7f6', offset: 0 },
    { color: '#8fdcd8', offset: 0.3 },
    { color: '#b9a6ff', offset: 0.7 },
    { color: '#efeaff', offset: 1 },
  ] as const,
};

type FieldStop = { offset: number; toward: string | null; mix: number };

/** The top tier's background: the era's colour, mixed with others along the sheen's angle. */
export const posterSingularField: readonly FieldStop[] = [
  { offset: 0, toward: '#ffffff', mix: 0.5 },
  { offset: 0.28, toward: null, mix: 0 },
  { offset: 0.58, toward: '#7a3cff', mix: 0.55 },
  { offset: 0.82, toward: null, mix: 0 },
  { offset: 1, toward: '#ffffff', mix: 0.45 },
];

type RockBand = { from: number; to: number; toward: string | null; mix: number };

/** Rock layers, as fractions of the art's height. */
const layers: readonly RockBand[] = [
  { from: 0, to: 0.28, toward: null, mix: 0 },
  { from: 0.28, to: 0.46, toward: posterInk, mix: 0.45 },
  { from: 0.46, to: 0.6, toward: '#ffffff', mix: 0.2 },
  { from: 0.6, to: 0.84, toward: posterInk, mix: 0.6 },
  { from: 0.84, to: 1, toward: null, mix: 0 },
];

export const posterGeom = {
  /** Fraction of W. */
  cornerRadius: 0.06,
  /** Fraction of W. */
  cornerInset: 0.05,
  /** `x` and `w` are fractions of W, `y` and `h` of H. */
  figure: { x: 0.08, w: 0.84, y: 0.1, h: 0.48 },
  /** Fraction of H. */
  artH: 0.6,
  /**
   * `h` is a fraction of H. Horizontal lengths are fractions of W, vertical ones of the halo's
   * height.
   */
  halo: { h: 0.7, rx: 0.55, ry: 0.5, cx: 0.5, cy: 0.46, fadeAt: 0.7 },
  /** `step` and `cx` are fractions of W, `cy` of the art's height; `line` is in pixels. */
  grid: { step: 0.07, line: 1, cx: 0.5, cy: 0.42, fadeAt: 0.7 },
  /** `x` and `w` are fractions of W, `y` and `h` of H. */
  blob: { x: -0.1, w: 1.2, y: 0.46, h: 0.3, rotateDeg: -6, darken: 0.3 },
  /** `h` is a fraction of H, `slant` of the plate's height, `padX` of W. */
  plate: { h: 0.4, slant: 0.08, padX: 0.06 },
  /** Fraction of W, above the higher end of the plate's edge. */
  sourceLift: 0.09,
  /** `cy` is a fraction of the art's height, the others of W. */
  map: { cx: 0.58, cy: 0.42, step: 0.0725, line: 0.0075, alpha: 0.35 },
  /** In ref. */
  pin: { core: 8, eraRing: 13, inkRing: 15, dashR: 23, dashLine: 1.5 },
  layers,
  /** Steps are fractions of W. */
  layerHatch: { step: 0.035, alpha: 0.18, diagStep: 0.05, diagAlpha: 0.08, diagDeg: -30 },
  /** Fraction of W. */
  monogramSize: 0.7,
  ghostAlpha: 0.3,
};

export type PosterTierStyle = {
  /** Opacities; 0 hides the element. */
  grid: number;
  halo: number;
  blob: number;
  sparks: 'none' | 'rare' | 'veryRare' | 'stars';
  stripe?: string;
  /** `fill` is a colour or the name of a special fill. */
  tag: { fill: string; ink: string; weight: '600' | '700' };
  darkPlate: boolean;
  glow: boolean;
};

/** From the most common tier to the rarest. */
export const posterTiers: readonly [
  PosterTierStyle,
  PosterTierStyle,
  PosterTierStyle,
  PosterTierStyle,
  PosterTierStyle,
] = [
  {
    grid: 0,
    halo: 0,
    blob: 0.22,
    sparks: 'none',
    tag: { fill: 'none', ink: '#6b6358', weight: '600' },
    darkPlate: false,
    glow: false,
  },
  {
    grid: 0.28,
    halo: 0,
    blob: 0.35,
    sparks: 'none',
    tag: { fill: 'outline', ink: '#120e09', weight: '700' },
    darkPlate: false,
    glow: false,
  },
  {
    grid: 0.6,
    halo: 0.35,
    blob: 0.35,
    sparks: 'rare',
    stripe: '#5e9bb5',
    tag: { fill: '#3b7a94', ink: '#ffffff', weight: '700' },
    darkPlate: false,
    glow: false,
  },
  {
    grid: 0.6,
    halo: 0.5,
    blob: 0.35,
    sparks: 'veryRare',
    stripe: '#8a70d9',
    tag: { fill: '#6a4bc4', ink: '#ffffff', weight: '700' },
    darkPlate: false,
    glow: false,
  },
  {
    grid: 0.6,
    halo: 0.55,
    blob: 0.35,
    sparks: 'stars',
    tag: { fill: 'holo', ink: '#120e09', weight: '700' },
    darkPlate: true,
    glow: true,
  },
];

// Sparks in order of appearance. `x` is a fraction of W, `y` of the art's height; radius and size
// are in ref.

export const posterSparksRare = [
  { x: 0.22, y: 0.3, r: 2 },
  { x: 0.84, y: 0.42, r: 1.1 },
];
export const posterSparksVeryRare = [
  { x: 0.18, y: 0.22, r: 2 },
  { x: 0.8, y: 0.15, r: 1.1 },
  { x: 0.66, y: 0.46, r: 1.6 },
  { x: 0.28, y: 0.56, r: 2.2 },
  { x: 0.88, y: 0.42, r: 1 },
  { x: 0.46, y: 0.12, r: 0.9 },
  { x: 0.1, y: 0.44, r: 1.4 },
  { x: 0.56, y: 0.3, r: 0.8 },
];
export const posterStars = [
  { x: 0.18, y: 0.22, s: 12 },
  { x: 0.8, y: 0.15, s: 9 },
  { x: 0.66, y: 0.46, s: 10 },
  { x: 0.28, y: 0.56, s: 13 },
  { x: 0.88, y: 0.42, s: 9 },
  { x: 0.46, y: 0.12, s: 8 },
  { x: 0.1, y: 0.44, s: 8 },
  { x: 0.56, y: 0.3, s: 7 },
];

/**
 * Texts and spacing of the name plate, in pixels. `tagDrop` is the gap between the rarity tag and
 * the stars.
 */
export const posterText = {
  tile: {
    tag: { size: 11, line: 13, padX: 5, padY: 3, spacing: 0.6 },
    name: { size: 15, long: 13, line: 18, longAfter: 12 },
    sub: { size: 11, line: 13 },
    meta: { h: 13, chip: 11, bar: 5, barGap: 3 },
    foot: { size: 11, line: 13 },
    rarity: { size: 11, line: 13, padX: 5, padY: 0 },
    plate: { padTop: 3, padBottom: 5, gap: 1, tagDrop: 1 },
  },
  full: {
    tag: { size: 13, line: 17, padX: 8, padY: 4, spacing: 1 },
    name: { size: 24, long: 20, line: 28, longAfter: 12 },
    sub: { size: 13, line: 17 },
    meta: { h: 18, chip: 11, bar: 6, barGap: 4 },
    foot: { size: 13, line: 17 },
    rarity: { size: 13, line: 17, padX: 8, padY: 0 },
    plate: { padTop: 8, padBottom: 12, gap: 4, tagDrop: 2 },
  },
};

/** A study star in a 100 x 100 view box, and the hole that makes an unearned one an outline. */
export const studyStarPath =
  'M46.9 10.3Q47.5 8.4 48.4 7.9Q49.4 7.4 50.7 7.6Q52 7.8 52.5 8.6Q52.7 9.2 57.6 23.8L62.5 38.7L78.5 38.7Q94.5 38.7 95.3 39.1Q96.7 39.8 96.9 41.4Q96.9 43 95.9 43.9Q95.5 44.5 82.9 53.1Q70.3 61.7 70.2 61.8Q70.1 61.9 75.1 76.5Q80.1 91 80.1 91.8Q80.1 93 79.1 93.9Q77.9 95.3 76.2 94.7Q75.6 94.7 62.8 85.4L50 76.2L37.1 85.4Q27.7 92.2 25.6 93.7Q23.4 95.1 22.9 94.9Q22.7 94.9 22.1 94.7Q20.9 94.5 20.3 93.2Q19.7 92.4 20.4 90.1Q21.1 87.9 25 76.4Q29.9 61.9 29.8 61.8Q29.7 61.7 17.1 53.1Q4.5 44.5 4.1 44.1Q2.9 43 3.2 41.3Q3.5 39.6 4.9 39.1Q5.7 38.7 21.7 38.7L37.5 38.7L41.4 27.1Q46.3 12.1 46.9 10.3Z';
export const studyStarHole =
  'M53.7 32L50 20.9L46.4 31.9Q42.8 43 42.3 43.7Q41.8 44.3 41.2 44.6Q40.6 44.9 28.5 44.9L16.6 45.1L25.8 51.4Q35.2 57.8 35.5 58.2Q36.7 59.2 36.7 60.5Q36.7 61.3 32.9 72.4Q29.1 83.4 29.2 83.4Q29.3 83.4 38.8 76.6Q48.2 69.7 48.8 69.3Q50 68.9 51.2 69.3Q51.8 69.7 61.2 76.6Q70.7 83.4 70.8 83.4Q70.9 83.4 67.1 72.4Q63.3 61.3 63.3 60.5Q63.3 59.2 64.5 58.2Q64.8 57.8 74.2 51.4L83.4 45.1L71.5 44.9Q59.4 44.9 58.8 44.6Q58.2 44.3 57.7 43.7Q57.2 43 53.7 32Z';

/** Study stars at the bottom of the plate, and the space before them. */
export const posterStudy = {
  tile: { star: 9, gap: 2, lead: 6 },
  full: { star: 12, gap: 3, lead: 8 },
};

/**
 * `d` and `lift` are fractions of W, ring and teeth of the outer radius, `icon` of the diameter.
 */
export const posterSeal = {
  d: 0.13,
  lift: 0.09,
  rotateDeg: -8,
  teeth: 14,
  toothDepth: 0.08,
  ringR: 0.72,
  ringLine: 0.06,
  icon: 0.5,
  onTile: true,
};

// Each step has a delay from the start of the reveal and a duration, in milliseconds.

export const posterReveal = {
  figure: { delay: 0, dur: 260, scaleFrom: 0.94 },
  plate: { delay: 120, dur: 180, lift: 12 },
  finish: { delay: 300, dur: 240 },
  sparks: { delay: 420, dur: 120, step: 15, scaleFrom: 0.6 },
  rarity: { delay: 540, dur: 140, scaleFrom: 1.08 },
  glow: { delay: 600, dur: 220 },
  imageCrossfade: 120,
};

/** Starts `after` milliseconds after the rarity tag's animation has ended. */
export const posterSealStamp = { after: 200, dur: 180, scaleFrom: 1.6, rotateFrom: -20 };

/** The glint of tier 2 starts when the rarity tag's animation has ended. */
export const posterGlint = {
  delay: posterReveal.rarity.delay + posterReveal.rarity.dur,
  dur: 360,
  /** Fraction of W. */
  band: 0.35,
  angleDeg: posterHolo.angleDeg,
  peak: 0.55,
};

/** The reveal of a rare card, which shows the name last. Lists are for tiers 3, 4 and 5. */
export const posterShiny = {
  finish: { delay: 120, dur: 240 },
  sparks: { delay: 240, step: [60, 60, 80] as const },
  nameAt: [700, 1000, 1300] as const,
  rarityAfterName: 240,
};

const upgradeHold = 500;
const upgradeOldTagOut = 120;
const upgradeCrossfade = 300;

/** A poster on screen changes into a rarer one. */
export const posterUpgrade = {
  hold: upgradeHold,
  oldTagOut: upgradeOldTagOut,
  crossfade: upgradeCrossfade,
  glint: { dur: 420, peak: 0.7 },
  rarityAt: upgradeHold + upgradeOldTagOut + upgradeCrossfade,
};
