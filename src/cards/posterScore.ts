import {
  posterGlint,
  posterReveal,
  posterSealStamp,
  posterShiny,
  posterUpgrade,
} from '@/tokens/posterTokens';
import { reveal } from '@/tokens/reveal';
import { posterFinish, posterSparkSet, posterTier } from './posterGeometry';

/** In milliseconds from the start of the reveal. */
export type PosterStep = { delay: number; dur: number };

export type PosterRevealScore = {
  figure: PosterStep;
  plate: PosterStep;
  finish: PosterStep;
  /** Each spark starts `step` after the previous one. */
  sparks: PosterStep & { step: number };
  rarity: PosterStep;
  glow: PosterStep | null;
  glint: PosterStep | null;
  seal: PosterStep | null;
  shinyAt: number | null;
  rarityLandAt: number;
  sealLandAt: number | null;
  endAt: number;
};

export type PosterUpgradeScore = {
  enter: PosterStep;
  oldTagOut: PosterStep;
  glint: PosterStep;
  crossfade: PosterStep;
  rarity: PosterStep;
  shinyAt: number | null;
  endAt: number;
};

const shinyFrom = 3;
const glintTier = 2;
const glowTier = 5;

const stepOf = ({ delay, dur }: PosterStep): PosterStep => ({ delay, dur });
const endOf = (step: PosterStep | null) => (step ? step.delay + step.dur : 0);

/** The base timeline. The shiny tiers can delay the name until the light has risen. */
function mainSteps(tier: number, nameDelay: boolean) {
  const index = tier - shinyFrom;
  const nameAt = nameDelay ? posterShiny.nameAt[index] : undefined;
  if (nameAt === undefined) {
    const { plate, rarity, finish, sparks, glow } = posterReveal;
    return {
      plate: stepOf(plate),
      rarity: stepOf(rarity),
      finish: stepOf(finish),
      sparks: { ...stepOf(sparks), step: sparks.step },
      glow: stepOf(glow),
    };
  }
  return {
    plate: { delay: nameAt, dur: posterReveal.plate.dur },
    rarity: { delay: nameAt + posterShiny.rarityAfterName, dur: posterReveal.rarity.dur },
    finish: stepOf(posterShiny.finish),
    sparks: {
      delay: posterShiny.sparks.delay,
      dur: posterReveal.sparks.dur,
      step: posterShiny.sparks.step[index] ?? posterReveal.sparks.step,
    },
    glow: {
      delay: reveal.findGlowShiny.startMs,
      dur: reveal.findGlowShiny.inMs[index] ?? posterReveal.glow.dur,
    },
  };
}

export function posterRevealScore(
  level: number,
  { nameDelay = false, seal = false }: { nameDelay?: boolean; seal?: boolean } = {},
): PosterRevealScore {
  const tier = posterTier(level);
  const main = mainSteps(tier, nameDelay);
  const glow = tier === glowTier ? main.glow : null;
  const glint = tier === glintTier ? stepOf(posterGlint) : null;
  const rarityLandAt = endOf(main.rarity);
  const stamp = seal
    ? { delay: rarityLandAt + posterSealStamp.after, dur: posterSealStamp.dur }
    : null;
  const { delay, dur, step } = main.sparks;
  const sparks = posterSparkSet(posterFinish(tier)).length;
  const sparksEnd = sparks > 0 ? delay + (sparks - 1) * step + dur : 0;
  return {
    ...main,
    figure: stepOf(posterReveal.figure),
    glow,
    glint,
    seal: stamp,
    shinyAt: tier >= shinyFrom ? reveal.findGlowShiny.startMs : null,
    rarityLandAt,
    sealLandAt: stamp && endOf(stamp),
    endAt: Math.max(rarityLandAt, sparksEnd, endOf(glow), endOf(glint), endOf(stamp)),
  };
}

/** For a poster on screen whose finish has just been upgraded. */
export function posterUpgradeScore(level: number): PosterUpgradeScore {
  const { hold, oldTagOut, crossfade, glint, rarityAt } = posterUpgrade;
  const steps = {
    enter: stepOf(posterReveal.figure),
    oldTagOut: { delay: hold, dur: oldTagOut },
    glint: { delay: hold, dur: glint.dur },
    crossfade: { delay: hold + oldTagOut, dur: crossfade },
    rarity: { delay: rarityAt, dur: posterReveal.rarity.dur },
  };
  return {
    ...steps,
    shinyAt: posterTier(level) >= shinyFrom ? hold : null,
    endAt: Math.max(endOf(steps.crossfade), endOf(steps.glint), endOf(steps.rarity)),
  };
}
