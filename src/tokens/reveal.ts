import { duration } from './layout';
import { posterHolo, posterReveal, posterTiers } from './posterTokens';
import { findScreen } from './screens';

const tag = {
  startMs: 100,
  height: 28,
  scaleFrom: 0.6,
  tagOvershoot: 1.12,
  inMs: 140,
  settleMs: 100,
};
const levelUp = { queueGapMs: 500, holdMs: 200, barFlashOpacity: 0.6, barFlashMs: 360 };

/**
 * Timings of all celebrations, so that they share one rhythm. Times are milliseconds from the start
 * of the reveal. Under reduced motion, entrances become fades of `reduceMotionFadeMs` that start at
 * the same time; sparks, flashes and nudges are left out.
 */
export const reveal = {
  sparks: {
    medium: { count: 10, startMs: 100, lifeMs: 800, staggerMs: 16, distMin: 48, distMax: 96 },
    large: { count: 18, startMs: 300, lifeMs: 1100, staggerMs: 20, distMin: 64, distMax: 140 },
    first: { count: 24, startMs: 300, lifeMs: 1100, staggerMs: 18, distMin: 64, distMax: 160 },
    sizeMin: 6,
    sizeMax: 12,
    whiteEvery: 3,
    scaleFrom: 0.6,
    fadeFrom: 0.5,
  },
  flash: { startMs: 300, peakOpacity: 0.35, inMs: 90, outMs: 360 },
  halo: { startMs: 300, inMs: 240, opacity: 0.45, sizeRatio: 1.1, blur: 56, spread: 24 },
  tag,
  counterTick: { shift: 8, ms: 160 },
  headline: { inMs: 240, rise: 12 },
  /** Minimum time that a headline, row or plate stays visible before it is replaced. */
  readMs: 1400,
  stamp: { fromScale: 1.5, dropMs: 160, settleScale: 0.96, settleMs: 120, fadeInMs: 80 },
  /** How long a sweep shows its celebration before the find. */
  revealAtMs: { small: 800, medium: 1200, large: 1600 },
  /** When the buttons under a find become active. */
  findKeysFromMs: { default: 0, first: 1000 },
  summaryRows: { staggerMs: 150, inMs: 180, rise: 8 },
  reduceMotionFadeMs: 120,
  levelUp,
  walkTaskDone: {
    plateFlashOpacity: levelUp.barFlashOpacity,
    plateFlashMs: levelUp.barFlashMs,
    sparks: { count: 8, startMs: 0, lifeMs: 600, staggerMs: 20, distMin: 24, distMax: 56 },
  },
  albumClosed: {
    lastCellMs: 0,
    headlineMs: 300,
    stickerMs: 1200,
    xpMs: 2000,
    skipFromMs: 1000,
    nextUpMs: 2800,
  },
  /** Lists are by poster tier, 1 to 5. A tier without an ink uses the era's. */
  findGlow: {
    sizeRatio: 1.24,
    liftRatio: 0.045,
    startMs: posterReveal.finish.delay,
    inMs: posterReveal.finish.dur,
    opacity: [0.3, 0.3, 0.45, 0.5, 0.55] as const,
    ink: [
      undefined,
      undefined,
      posterTiers[2].stripe,
      posterTiers[3].stripe,
      posterHolo.stops[2].color,
    ] as const,
  },
  /** Lists are for poster tiers 3, 4 and 5. */
  findGlowShiny: {
    startMs: 120,
    inMs: [320, 420, 520] as const,
    peak: [0.6, 0.75, 0.9] as const,
    holdMs: [260, 460, 660] as const,
    settleMs: 320,
  },
  /** Positions on a poster that is `refWidth` wide: `dx` from the given edge, `cy` from the top. */
  findStars: {
    refWidth: findScreen.posterMax,
    items: [
      { edge: 'left' as const, dx: -10, cy: 76, size: 38, ink: 'white' as const },
      { edge: 'right' as const, dx: 10, cy: 51, size: 28, ink: 'white' as const },
      { edge: 'right' as const, dx: 16, cy: 238, size: 22, ink: 'era' as const },
      { edge: 'left' as const, dx: -24, cy: 258, size: 22, ink: 'era' as const },
    ],
    path: 'M10 0L12.7 7.3L20 10L12.7 12.7L10 20L7.3 12.7L0 10L7.3 7.3Z',
    startMs: posterReveal.sparks.delay,
    stepMs: 60,
    inMs: posterReveal.sparks.dur,
    scaleFrom: 0.6,
  },
  starterKit: { stickerMs: 300, xpMs: 900 },
  newbieWeek: {
    fillMs: duration.base,
    chipDelayMs: 400,
    screen: { cellMs: 400, numbersMs: 900, xpMs: 1600, skipFromMs: 800 },
  },
  inviteGift: {
    lidMs: 240,
    lidRise: 24,
    revealMs: 200,
    lineMs: 900,
    nudgeEveryMs: 2400,
    nudgeDeg: 4,
    nudgeMs: 240,
  },
};
