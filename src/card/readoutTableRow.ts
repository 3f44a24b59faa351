import type { GlossaryTerm } from '@/foundation/glossaryStore';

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
