import { dominantEraKey } from '@/cards/cardAge';
import { ERA_ORDER, type EraKey, type EraToken, eras } from '@/cards/eras';
import type { Card } from '@/contract/card';
import { epochAge } from './placeVM';

export type StratumVM = {
  id: string;
  cardKey: string;
  rockKey: string | null;
  environmentCode: string | null;
  eraKey: EraKey;
};

export function toStratumVM({
  id,
  cardKey,
  stratum,
}: Pick<Card, 'id' | 'cardKey' | 'stratum'>): StratumVM {
  return {
    id,
    cardKey,
    rockKey: stratum?.rockKey ?? null,
    environmentCode: stratum?.environment ?? null,
    eraKey: dominantEraKey(epochAge(stratum?.epoch)) ?? 'UNKNOWN',
  };
}

export type EraColumnRow = { key: EraKey; token: EraToken; count: number; cards: StratumVM[] };

/** The eras before the Cambrian, which the column groups into one row. */
type PrecambrianGroup = {
  rows: EraColumnRow[];
  count: number;
  olderMa: number;
  youngerMa: number;
};

export type EraColumnModel = {
  rows: EraColumnRow[];
  precambrian: PrecambrianGroup;
  /** Number of eras with at least one rock, and of all eras. */
  covered: number;
  total: number;
};

const PRECAMBRIAN_KEYS: readonly EraKey[] = [
  'NEOPROTEROZOIC',
  'MESOPROTEROZOIC',
  'PALEOPROTEROZOIC',
  'ARCHEAN',
  'HADEAN',
];

/** Youngest first, as in layers of rock. */
const ERA_COLUMN_ORDER: readonly EraKey[] = [...ERA_ORDER].reverse();

/** Every era has a row, even without rocks. Rocks of unknown age are left out. */
export function buildEraColumn(rocks: readonly StratumVM[]): EraColumnModel {
  const all = ERA_COLUMN_ORDER.map((key): EraColumnRow => {
    const cards = rocks.filter(({ eraKey }) => eraKey === key);
    return { key, token: eras[key], count: cards.length, cards };
  });
  const isOld = ({ key }: EraColumnRow) => PRECAMBRIAN_KEYS.includes(key);
  const old = all.filter(isOld);
  return {
    rows: all.filter((row) => !isOld(row)),
    precambrian: {
      rows: old,
      count: old.reduce((sum, { count }) => sum + count, 0),
      olderMa: eras.HADEAN.startMa,
      youngerMa: eras.NEOPROTEROZOIC.endMa,
    },
    covered: all.filter(({ count }) => count > 0).length,
    total: all.length,
  };
}
