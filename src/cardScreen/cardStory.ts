import { type AgeRange, dominantEra } from '@/cards/cardAge';
import type { PartGroup } from '@/contract/card';
import type { Translate } from '@/i18n/translate';

type Told = {
  group: PartGroup | null | undefined;
  /** Code of the environment in which the creature lived. */
  setting: string | null | undefined;
  age: AgeRange | null;
  extant: boolean;
  /** True if the details are complete, so that missing values stay missing. */
  isWhole: boolean;
};

/** The era as used within a sentence: "the Jurassic". */
export const eraPhrase = (t: Translate, age: AgeRange | null): string =>
  t(`cardStory.${dominantEra(age).i18nKey}`);

/** Describes the creature, how such fossils are read, and whether the species is still alive. */
export function cardStory(t: Translate, { group, setting, age, extant, isWhole }: Told): string {
  const kin = group ?? 'generic';
  const era = eraPhrase(t, age);
  const fallback = t(`cardStory.portrait.${kin}.DEFAULT`, { era });
  const portrait = setting
    ? t(`cardStory.portrait.${kin}.${setting}`, { era, defaultValue: fallback })
    : fallback;
  const isDated = age !== null || isWhole;
  const sentences = [
    isDated && portrait,
    t(`cardStory.trait.${kin}`),
    extant && t('cardStory.extant'),
  ];
  return sentences.filter(Boolean).join(' ');
}
