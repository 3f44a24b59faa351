import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { colors } from '@/tokens/palette';
import { EvidenceFrame } from './EvidenceFrame';
import { ReadoutTable } from './ReadoutTable';
import type { ReadoutTableRow } from './readoutTableRow';

type Props = {
  title: string;
  rows: readonly ReadoutTableRow[];
  noValue: string;
  titleGlossaryKey?: GlossaryTerm;
};

/** The evidence for a real find. */
export const ProvenanceBlock = (props: Props) => (
  <EvidenceFrame dashed={false} color={colors.confirmedInk}>
    <ReadoutTable {...props} />
  </EvidenceFrame>
);
