import { eraFieldColor } from '@/cards/eraColors';
import { ageSegments, leadSegment } from '@/cards/eras';
import { intervalName } from '@/cards/intervalNames';
import { formatMa } from '@/cards/numberTexts';
import { rockLabelKey } from '@/cards/rockCatalogue';
import type { PouchStone, StoneRock } from '@/contract/pouch';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { colors } from '@/tokens/palette';

/** The colour of the era in which the rock formed. */
export function rockEraInk(rock: StoneRock | null): string | null {
  const { bottomMa = null, topMa = null } = rock?.age ?? {};
  if (bottomMa === null || topMa === null) return null;
  return leadSegment(ageSegments(bottomMa, topMa))?.token.ink ?? null;
}

export function crustFill(rock: StoneRock | null): string {
  const ink = rockEraInk(rock);
  return ink ? eraFieldColor(ink) : colors.surfaceHigh;
}

export const stoneRockLabelKey = (family: string | null | undefined): TextKey =>
  family === 'CLASTIC_UNDIFF' ? 'home.rock.CLASTIC_UNDIFF' : rockLabelKey(family);

export function rockAgeText(t: Translate, rock: StoneRock | null, lang: string): string | null {
  const { label = null, bottomMa = null, topMa = null } = rock?.age ?? {};
  const name = intervalName(t, label);
  if (name !== null || bottomMa === null || topMa === null) return name;
  return t('album.ageRange', { from: formatMa(bottomMa, lang), to: formatMa(topMa, lang) });
}

/** Russian does not capitalise ages within a sentence. */
const withinSentence = (age: string, lang: string) =>
  lang.startsWith('ru') ? age.charAt(0).toLowerCase() + age.slice(1) : age;

export function underText(t: Translate, rock: StoneRock | null, lang: string): string {
  if (!rock) return t('home.tray.underUnknown');
  const name = t(stoneRockLabelKey(rock.family));
  const age = rockAgeText(t, rock, lang);
  return age === null
    ? t('home.stone.underNoAge', { rock: name })
    : t('home.stone.under', { rock: name, age: withinSentence(age, lang) });
}

type Stone = Pick<PouchStone, 'origin' | 'rock'>;

/** A stone from home takes the rock of the place where it is opened. */
export const stonePaintRock = (stone: Stone | null, here: StoneRock | null): StoneRock | null =>
  stone?.origin === 'home' ? here : (stone?.rock ?? null);

/** Describes the possible content of a closed stone. */
export function stoneBeforeText(t: Translate, stone: Stone | null, here: StoneRock | null): string {
  if (!stone) return '';
  const rock = stonePaintRock(stone, here);
  if (!rock) return t('home.stone.willBeAny');
  const name = t(stoneRockLabelKey(rock.family));
  return t(stone.origin === 'home' ? 'home.stone.willBe' : 'home.stone.fromPoint', { rock: name });
}
