import type { GameNameOption } from '../../src/contract/profile.ts';
import { pick, type Random } from './chance.ts';

type Gender = 'm' | 'f';

/** Russian adjectives have a masculine and a feminine form. */
const adjectives: Record<string, [en: string, m: string, f: string]> = {
  amber: ['Amber', 'Янтарный', 'Янтарная'],
  brave: ['Brave', 'Смелый', 'Смелая'],
  bright: ['Bright', 'Яркий', 'Яркая'],
  calm: ['Calm', 'Спокойный', 'Спокойная'],
  curious: ['Curious', 'Любопытный', 'Любопытная'],
  early: ['Early', 'Ранний', 'Ранняя'],
  gentle: ['Gentle', 'Добрый', 'Добрая'],
  nimble: ['Nimble', 'Ловкий', 'Ловкая'],
  northern: ['Northern', 'Северный', 'Северная'],
  patient: ['Patient', 'Терпеливый', 'Терпеливая'],
  quiet: ['Quiet', 'Тихий', 'Тихая'],
  silver: ['Silver', 'Серебряный', 'Серебряная'],
  swift: ['Swift', 'Быстрый', 'Быстрая'],
  wandering: ['Wandering', 'Странствующий', 'Странствующая'],
};

const nouns: Record<string, [en: string, ru: string, gender: Gender]> = {
  ammonite: ['Ammonite', 'Аммонит', 'm'],
  beetle: ['Beetle', 'Жук', 'm'],
  coral: ['Coral', 'Коралл', 'm'],
  dragonfly: ['Dragonfly', 'Стрекоза', 'f'],
  fern: ['Fern', 'Папоротник', 'm'],
  heron: ['Heron', 'Цапля', 'f'],
  lizard: ['Lizard', 'Ящерица', 'f'],
  mammoth: ['Mammoth', 'Мамонт', 'm'],
  nautilus: ['Nautilus', 'Наутилус', 'm'],
  otter: ['Otter', 'Выдра', 'f'],
  owl: ['Owl', 'Сова', 'f'],
  shell: ['Shell', 'Ракушка', 'f'],
  trilobite: ['Trilobite', 'Трилобит', 'm'],
  turtle: ['Turtle', 'Черепаха', 'f'],
};

/** Null if a word is not in the lists. */
export function gameNameTexts(adj: string, noun: string): { en: string; ru: string } | null {
  const [adjective, thing] = [adjectives[adj], nouns[noun]];
  if (!adjective || !thing || !Object.hasOwn(adjectives, adj) || !Object.hasOwn(nouns, noun)) {
    return null;
  }
  const [en, m, f] = adjective;
  return { en: `${en} ${thing[0]}`, ru: `${thing[2] === 'm' ? m : f} ${thing[1].toLowerCase()}` };
}

export function randomGameName(chance: Random): GameNameOption {
  const adj = pick(Object.keys(adjectives), chance);
  const noun = pick(Object.keys(nouns), chance);
  return { adj, noun, ...gameNameTexts(adj, noun)! };
}
