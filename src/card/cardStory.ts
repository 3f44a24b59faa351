import { type AgeRange, dominantEraKey } from '@/cards/cardAge';
import type { PartGroup } from '@/contract/card';
import type { Translate } from '@/i18n/translate';

const groups: readonly unknown[] = [
  'vertebrate',
  'trilobite',
  'cephalopod',
  'shell',
  'plant',
  'generic',
] satisfies PartGroup[];
const isGroup = (value: unknown): value is PartGroup => groups.includes(value);

type Told = {
  group: unknown;
  /** The code of the setting that it lived in. */
  setting: string | null | undefined;
  age: AgeRange | null;
  extant: boolean;
  /** What is not known by now will not be. */
  isWhole: boolean;
};

/** The era as it stands in a sentence: "the Jurassic". */
export const eraPhrase = (t: Translate, age: AgeRange | null): string => {
  const era = dominantEraKey(age)?.toLowerCase() ?? 'unknown';
  return t(`cardStory.era.${era}`, { defaultValue: t('cardStory.era.unknown') });
};

/** Who the creature was, how such fossils are read, and whether it still lives. */
export function cardStory(t: Translate, { group, setting, age, extant, isWhole }: Told): string {
  const kin = isGroup(group) ? group : 'generic';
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
