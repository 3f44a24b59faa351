/** A reported position, as its distance from the real one, with the reported accuracy. */
type Reading = { eastM: number; northM: number; accuracyM: number };

type Spell = 'jump' | 'repeat' | 'coarse' | 'silence';

/** Average seconds between two disturbances of a kind, and how long each lasts. */
const spells: Record<Spell, { everyS: number; lastsS: [number, number] }> = {
  jump: { everyS: 150, lastsS: [4, 16] },
  repeat: { everyS: 60, lastsS: [3, 8] },
  coarse: { everyS: 120, lastsS: [5, 15] },
  silence: { everyS: 240, lastsS: [20, 20] },
};
const driftM = 7;
const driftLastsS = 40;
const jumpM = 100;
const coarseM = 30;

/** A seeded random number generator, from 0 to 1. */
function chanceFrom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * Simulates GPS between high buildings, which reflect the signals. Each call returns the reading of
 * the next second. It drifts, and sometimes jumps a block away, repeats itself, becomes inaccurate
 * or is missing (null).
 */
export function simulateUrbanGps(seed = 1): () => Reading | null {
  const chance = chanceFrom(seed);
  const normal = () => Math.sqrt(-2 * Math.log(1 - chance())) * Math.cos(2 * Math.PI * chance());
  const drift = { eastM: normal() * driftM, northM: normal() * driftM };
  const stays = Math.exp(-1 / driftLastsS);
  const stir = driftM * Math.sqrt(1 - stays ** 2);
  let spell: Spell | null = null;
  let leftS = 0;
  let aside = { eastM: 0, northM: 0 };
  let last: Reading | null = null;

  const begin = (next: Spell) => {
    const [least, most] = spells[next].lastsS;
    spell = next;
    leftS = Math.round(least + chance() * (most - least));
    const way = { jump: jumpM, coarse: coarseM }[next as string] ?? 0;
    const turn = 2 * Math.PI * chance();
    aside = { eastM: Math.sin(turn) * way, northM: Math.cos(turn) * way };
  };

  return () => {
    drift.eastM = drift.eastM * stays + normal() * stir;
    drift.northM = drift.northM * stays + normal() * stir;
    if (leftS > 0) leftS -= 1;
    else {
      spell = null;
      aside = { eastM: 0, northM: 0 };
      for (const next of Object.keys(spells) as Spell[])
        if (!spell && chance() * spells[next].everyS < 1) begin(next);
    }
    if (spell === 'silence') return null;
    if (spell === 'repeat' && last) return last;
    const accuracyM = spell === 'coarse' ? 90 : spell === 'jump' ? 35 : 8 + chance() * 12;
    last = {
      eastM: drift.eastM + aside.eastM,
      northM: drift.northM + aside.northM,
      accuracyM: Math.round(accuracyM),
    };
    return last;
  };
}
