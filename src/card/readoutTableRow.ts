import type { GlossaryTerm } from '@/foundation/glossaryStore';

/** One line of a card's table: what it is about, and what there is to it. */
export type ReadoutTableRow = {
  key: string;
  /** In capitals. */
  label: string;
  value?: string | null;
  /** The value is a measurement. */
  readout?: boolean;
  /** A tap on the row explains its label. */
  glossaryKey?: GlossaryTerm;
  /** What a screen reader says in place of label and value. */
  a11yValue?: string;
  /** A few words more, under the value. */
  hint?: string | null;
};
