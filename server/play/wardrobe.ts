import type { DeviceLook, Look, LooksAnswer, WornLook } from '../../src/contract/looks.ts';
import type { Lang } from '../http/endpoint.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { levelOf } from '../world/levels.ts';
import { type LookRule, lookById, looks } from '../world/looks.ts';

/** Converts the month of a northern season. South of the equator it is half a year later. */
export const seasonMonth = ({ position }: PlayerSave, month: number): number =>
  position && position.lat < 0 ? ((month + 5) % 12) + 1 : month;

const conditionFor = (save: PlayerSave, { condition }: LookRule): LookRule['condition'] =>
  condition.kind === 'season'
    ? { ...condition, month: seasonMonth(save, condition.month) }
    : condition;

export function lookRecord(save: PlayerSave, rule: LookRule, lang: Lang): Look {
  const owned = save.looks[rule.id];
  return {
    id: rule.id,
    name: rule.name[lang],
    place: rule.place,
    tokens: rule.tokens,
    isNew: owned?.isNew ?? false,
    owned: owned !== undefined,
    worn: save.worn[rule.place] === rule.id,
    condition: conditionFor(save, rule),
  };
}

export function deviceLook(save: PlayerSave, lang: Lang): DeviceLook {
  const worn = (id: string): WornLook => {
    const rule = lookById(id);
    return { id, name: rule?.name[lang] ?? id, tokens: rule?.tokens ?? {} };
  };
  return {
    body: worn(save.worn.body),
    frame: worn(save.worn.frame),
    sticker: save.worn.sticker === null ? null : worn(save.worn.sticker),
    hasNew: Object.values(save.looks).some(({ isNew }) => isNew),
  };
}

/** Returns null if the player already has the look. */
export function giveLook(save: PlayerSave, rule: LookRule | null, lang: Lang): Look | null {
  if (!rule || save.looks[rule.id]) return null;
  save.looks[rule.id] = { isNew: true };
  return lookRecord(save, rule, lang);
}

export function nextLevelLook(save: PlayerSave, lang: Lang): { level: number; look: Look } | null {
  const { level } = levelOf(save.totalXp);
  const next = looks
    .flatMap((rule) =>
      rule.condition.kind === 'level' ? [{ level: rule.condition.level, rule }] : [],
    )
    .filter((item) => item.level > level)
    .sort((a, b) => a.level - b.level)[0];
  return next ? { level: next.level, look: lookRecord(save, next.rule, lang) } : null;
}

export function looksAnswer(save: PlayerSave, lang: Lang): LooksAnswer {
  const next = nextLevelLook(save, lang);
  return {
    looks: looks.map((rule) => lookRecord(save, rule, lang)),
    deviceLook: deviceLook(save, lang),
    ...(next ? { nextLevelLook: { level: next.level, ...next.look } } : {}),
  };
}
