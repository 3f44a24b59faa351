import type { AssemblyPart } from '@/contract/card';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

/** Parts with an unknown code are called fragments. */
export const partName = (t: Translate, { nameKey }: Pick<AssemblyPart, 'nameKey'>) =>
  optionalLabel(t, nameKey) ?? t('part.generic.fragment');
