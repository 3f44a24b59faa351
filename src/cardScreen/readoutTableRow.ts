import type { GlossaryTerm } from '@/foundation/glossaryStore';
import type { KeySuffix } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';

export type ReadoutTableRow = {
  key: string;
  /** In capitals. */
  label: string;
  value?: string | null;
  /** True for a measured value, which has its own font. */
  readout?: boolean;
  /** Makes the row open this glossary entry when pressed. */
  glossaryKey?: GlossaryTerm;
  /** Announced by screen readers instead of label and value. */
  a11yValue?: string;
  /** A short note under the value. */
  hint?: string | null;
};

/** A row with the label of one of the card's fields. */
export const fieldRow = (
  t: Translate,
  key: KeySuffix<'card.field'>,
  value?: string | null,
  more?: Partial<ReadoutTableRow>,
): ReadoutTableRow => ({ key, label: t(`card.field.${key}`), value, ...more });
