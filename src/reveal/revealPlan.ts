import { posterTier } from '@/cards/posterGeometry';
import {
  type PosterRevealScore,
  type PosterUpgradeScore,
  posterRevealScore,
  posterUpgradeScore,
} from '@/cards/posterScore';
import { posterSealStamp, posterShiny, posterUpgrade } from '@/tokens/posterTokens';
import { reveal } from '@/tokens/reveal';

// All times are in milliseconds from the start of the reveal.

export type RevealCueKind = 'shiny' | 'stamp' | 'seal';
type RevealCue = { at: number; kind: RevealCueKind };

export type RevealGlow =
  | { kind: 'plain'; startMs: number; inMs: number }
  /** Rises to its peak, stays there, then fades to `settleTo`. */
  | {
      kind: 'shiny';
      startMs: number;
      inMs: number;
      peak: number;
      holdMs: number;
      settleMs: number;
      settleTo: number;
    };

/** The complete timeline of one poster's reveal. */
export type RevealPlan = {
  /** Null if an upgrade is animated instead. */
  poster: PosterRevealScore | null;
  upgrade: PosterUpgradeScore | null;
  glow: RevealGlow | null;
  starsStartMs: number | null;
  cues: RevealCue[];
  endMs: number;
  lastSoundMs: number | null;
};

export type RevealPlanInput = {
  level: number;
  /** Delays the name of a shiny card. False if the player has already seen the name. */
  nameDelay: boolean;
  seal: boolean;
  /** Plays a sound when the rarity tag lands. */
  stamp: boolean;
  /** The card's finish was upgraded: the old poster changes into the new one. */
  upgrade: boolean;
  reduceMotion: boolean;
};

const shinyFrom = 3;
const { findGlow, findGlowShiny, findStars, reduceMotionFadeMs } = reveal;

export function findRevealPlan(input: RevealPlanInput): RevealPlan {
  const { nameDelay, seal, reduceMotion } = input;
  const tier = posterTier(input.level);
  const poster = input.upgrade ? null : posterRevealScore(tier, { nameDelay, seal });
  const upgrade = input.upgrade ? posterUpgradeScore(tier) : null;
  const glow = glowOf(tier, input.upgrade);
  const starsStartMs = starsStartOf(tier, input);
  const cues = cuesOf(poster, upgrade, input).map((cue, index) =>
    reduceMotion ? { ...cue, at: reduceMotionFadeMs + index * posterSealStamp.after } : cue,
  );
  const fullEndMs = Math.max(
    upgrade?.endAt ?? 0,
    poster?.endAt ?? 0,
    glowEndOf(glow),
    starsEndOf(starsStartMs),
  );
  return {
    poster,
    upgrade,
    glow,
    starsStartMs,
    cues,
    endMs: reduceMotion ? reduceMotionFadeMs : fullEndMs,
    lastSoundMs: cues.at(-1)?.at ?? null,
  };
}

/** The light around an upgraded poster starts together with the glint. */
const upgradeShift = posterUpgrade.hold - findGlowShiny.startMs;

function glowOf(tier: number, upgrade: boolean): RevealGlow | null {
  const step = tier - shinyFrom;
  const inMs = findGlowShiny.inMs[step];
  const peak = findGlowShiny.peak[step];
  const holdMs = findGlowShiny.holdMs[step];
  const settleTo = findGlow.opacity[tier - 1];
  if (inMs && peak && holdMs && settleTo) {
    const startMs = findGlowShiny.startMs + (upgrade ? upgradeShift : 0);
    const { settleMs } = findGlowShiny;
    return { kind: 'shiny', startMs, inMs, peak, holdMs, settleMs, settleTo };
  }
  return upgrade ? null : { kind: 'plain', startMs: findGlow.startMs, inMs: findGlow.inMs };
}

/** The stars around the poster appear together with its sparks. */
function starsStartOf(tier: number, { upgrade, nameDelay }: RevealPlanInput): number | null {
  const shiny = tier >= shinyFrom;
  if (upgrade) return shiny ? posterShiny.sparks.delay + upgradeShift : null;
  return shiny && nameDelay ? posterShiny.sparks.delay : findStars.startMs;
}

function cuesOf(
  poster: PosterRevealScore | null,
  upgrade: PosterUpgradeScore | null,
  { nameDelay, stamp }: RevealPlanInput,
): RevealCue[] {
  const times: [RevealCueKind, number | null | undefined][] = [
    ['shiny', nameDelay ? (upgrade ?? poster)?.shinyAt : null],
    ['stamp', stamp ? poster?.rarityLandAt : null],
    ['seal', poster?.sealLandAt],
  ];
  return times
    .flatMap(([kind, at]) => (at == null ? [] : [{ at, kind }]))
    .sort((one, other) => one.at - other.at);
}

function glowEndOf(glow: RevealGlow | null): number {
  if (!glow) return 0;
  const risen = glow.startMs + glow.inMs;
  return glow.kind === 'shiny' ? risen + glow.holdMs + glow.settleMs : risen;
}

function starsEndOf(startMs: number | null): number {
  if (startMs === null) return 0;
  return startMs + (findStars.items.length - 1) * findStars.stepMs + findStars.inMs;
}
