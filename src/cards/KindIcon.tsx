import type { CardKind } from '@/contract/card';
import { Icon } from '@/foundation/ui/Icon';
import { colors } from '@/tokens/palette';
import { typeChipIcon } from './cardMeasures';

/** The colour on a chip of this kind: of a real find, or of a reconstruction. */
export const kindInk = (kind: CardKind) =>
  kind === 'CONFIRMED' ? colors.onConfirmed : colors.inferredInk;

export const KindIcon = ({ kind }: { kind: CardKind }) => (
  <Icon
    name={kind === 'CONFIRMED' ? 'checkmark-circle-outline' : 'git-network-outline'}
    size={typeChipIcon}
    color={kindInk(kind)}
  />
);
