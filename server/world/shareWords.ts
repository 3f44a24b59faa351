import type { Lang } from '../http/endpoint.ts';
import type { Layer } from './layers.ts';

type Words = Record<Lang, string>;

const rocks: Record<string, Words> = {
  SANDSTONE: { en: 'Sandstone', ru: 'Песчаник' },
  SHALE: { en: 'Hardened clay', ru: 'Затвердевшая глина' },
  LIMESTONE: { en: 'Limestone', ru: 'Известняк' },
  CHALK: { en: 'Chalk', ru: 'Мел' },
  CHERT: { en: 'Flint', ru: 'Кремень' },
  COAL: { en: 'Coal', ru: 'Уголь' },
  EVAPORITE: { en: 'Salt and gypsum', ru: 'Соль и гипс' },
  CONGLOMERATE: { en: 'Cemented pebbles', ru: 'Сцементированная галька' },
  UNDIFFERENTIATED: { en: 'Sediment pressed into stone', ru: 'Осадок, спрессованный в камень' },
  GRANITE: { en: 'Granite', ru: 'Гранит' },
  BASALT: { en: 'Basalt', ru: 'Базальт' },
  GNEISS_SCHIST: { en: 'Gneiss and schist', ru: 'Гнейс и сланец' },
};

export const rockName = (rockKey: string, lang: Lang): string | undefined => rocks[rockKey]?.[lang];

/**
 * The Russian adjectives lack their ending, which depends on the following noun. Names in lower case
 * follow the noun instead: "Суша карбона".
 */
const periods: Record<string, Words> = {
  CAMBRIAN: { en: 'Cambrian', ru: 'Кембрийск' },
  ORDOVICIAN: { en: 'Ordovician', ru: 'Ордовикск' },
  SILURIAN: { en: 'Silurian', ru: 'Силурийск' },
  DEVONIAN: { en: 'Devonian', ru: 'Девонск' },
  CARBONIFEROUS: { en: 'Coal Age', ru: 'карбона' },
  PERMIAN: { en: 'Permian', ru: 'Пермск' },
  TRIASSIC: { en: 'Triassic', ru: 'Триасов' },
  JURASSIC: { en: 'Jurassic', ru: 'Юрск' },
  CRETACEOUS: { en: 'Cretaceous', ru: 'Мелов' },
  PALEOGENE: { en: 'Eocene', ru: 'Эоценов' },
  NEOGENE: { en: 'Miocene', ru: 'Миоценов' },
  QUATERNARY: { en: 'Ice Age', ru: 'плейстоцена' },
};

const settings: Record<string, Words & { noun: string }> = {
  MARINE: { en: 'sea', ru: 'ое море', noun: 'Море' },
  TERRESTRIAL: { en: 'land', ru: 'ая суша', noun: 'Суша' },
  MARGINAL: { en: 'coast', ru: 'ий берег', noun: 'Берег' },
};

/** An album's title as players see it: "Jurassic sea". */
export function albumTitle({ eraKey, envFilter, interval }: Layer, lang: Lang): string {
  const [period, setting] = [periods[eraKey]?.[lang], settings[envFilter]];
  if (!period || !setting) return interval;
  if (lang === 'en') return `${period} ${setting.en}`;
  const followsNoun = period === period.toLowerCase();
  return followsNoun ? `${setting.noun} ${period}` : period + setting.ru;
}
