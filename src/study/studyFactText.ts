import { formatMa } from '@/cards/numberTexts';
import type { StudyFact } from '@/contract/card';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

type StudyFactLine = {
  text: string;
  /** True if the fact is from the fossil database, which is then credited below. */
  sourced: boolean;
  /** True if there is no fact to show. */
  none: boolean;
  /** True if there is a shorter version, for text that does not fit. */
  compactable: boolean;
};

type FactOf<Type extends StudyFact['type']> = Extract<StudyFact, { type: Type }>['values'];
type Options = { language: string; compact?: boolean };

/**
 * One fact about a creature as a sentence. Returns a general text for types that this version does
 * not know.
 */
export function studyFactText(
  t: Translate,
  fact: StudyFact | null | undefined,
  { language, compact = false }: Options,
): StudyFactLine {
  const text = fact && sentence(t, fact, language, compact);
  if (!text) return { text: t('study.fact.none'), sourced: false, none: true, compactable: false };
  const compactable = !compact && sentence(t, fact, language, true) !== text;
  return { text, sourced: true, none: false, compactable };
}

function sentence(
  t: Translate,
  { type, values }: StudyFact,
  language: string,
  compact: boolean,
): string | null {
  switch (type) {
    case 'ecology':
      return ecologyText(t, ecologyWords(t, values), compact);
    case 'extant':
      return t('study.fact.extant');
    case 'lifespan':
      return lifespanText(t, values, language);
    case 'worldFinds':
      return worldFindsText(t, values);
    case 'described':
      return describedText(t, values);
    case 'kin':
      return kinText(t, values);
    case 'none':
    case 'other':
      return null;
  }
}

const trimmed = (text: string | null | undefined) => text?.trim() || null;

/** Uses the first of several comma-separated codes. */
function ecologyWord(t: Translate, family: 'diet' | 'habitat', codes?: string): string | null {
  const code = trimmed(codes?.split(',')[0]);
  return code && optionalLabel(t, `study.eco.${family}.${code}`);
}

const ecologyWords = (t: Translate, values: FactOf<'ecology'>) => ({
  diet: ecologyWord(t, 'diet', values.diet),
  habitat: ecologyWord(t, 'habitat', values.habitat),
  dietFrom: trimmed(values.dietFrom),
  habitatFrom: trimmed(values.habitatFrom),
});

type EcologyWords = ReturnType<typeof ecologyWords>;

function ecologyText(t: Translate, words: EcologyWords, compact: boolean): string | null {
  const { diet, habitat, dietFrom, habitatFrom } = words;
  if (diet && habitat) {
    const same = dietFrom !== null && dietFrom === habitatFrom;
    const both = 'study.fact.ecology.dietHabitat';
    if (same) return t(`${both}.sameFrom`, { diet, habitat, from: dietFrom });
    if (dietFrom && habitatFrom && !compact) return t(`${both}.splitFrom`, words);
    if (dietFrom) return t(`${both}.dietFrom`, words);
    return t(habitatFrom ? `${both}.habitatFrom` : `${both}.own`, words);
  }
  if (diet) {
    return t(`study.fact.ecology.diet.${dietFrom ? 'from' : 'own'}`, { diet, from: dietFrom });
  }
  if (!habitat) return null;
  const from = habitatFrom;
  return t(`study.fact.ecology.habitat.${from ? 'from' : 'own'}`, { habitat, from });
}

function lifespanText(t: Translate, values: FactOf<'lifespan'>, language: string): string {
  return t('study.fact.lifespan', {
    fromMa: formatMa(values.fromMa, language),
    toMa: formatMa(values.toMa, language),
    spanMa: formatMa(values.spanMa, language),
  });
}

function worldFindsText(t: Translate, { places, finds }: FactOf<'worldFinds'>): string | null {
  if (places !== undefined) return t('study.fact.worldFinds.places', { count: places });
  return finds === undefined ? null : t('study.fact.worldFinds.finds', { count: finds });
}

function describedText(t: Translate, { year, author: by }: FactOf<'described'>): string {
  const author = trimmed(by);
  return author
    ? t('study.fact.described', { year, author })
    : t('study.fact.describedYear', { year });
}

function kinText(t: Translate, { rank, name }: FactOf<'kin'>): string {
  if (rank === 'order' || rank === 'family') return t(`study.fact.kin.${rank}`, { name });
  const common = optionalLabel(t, `study.kin.${rank}.${name}`);
  return common
    ? t(`study.fact.kin.${rank}Named`, { common, name })
    : t(`study.fact.kin.${rank}`, { name });
}
