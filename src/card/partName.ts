import type { AssemblyPart } from '@/contract/card';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

/** A part of a kind that this version does not know is a fragment. */
export const partName = (t: Translate, { nameKey }: Pick<AssemblyPart, 'nameKey'>) =>
  optionalLabel(t, nameKey) ?? t('part.generic.fragment');
