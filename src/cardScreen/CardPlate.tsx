import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Rail } from '@/cards/DashedLine';
import type { GlossaryTerm } from '@/foundation/glossaryStore';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import { BlockTitle } from './BlockTitle';

type Props = {
  title?: string | null;
  titleGlossaryKey?: GlossaryTerm | null;
  titleAccessory?: ReactNode;
  /** Solid for evidence, dashed for inferred data. */
  rail?: 'solid' | 'dashed' | null;
  children: ReactNode;
};

/** The background of one block of a card. */
export function CardPlate({ title, titleGlossaryKey, titleAccessory, rail, children }: Props) {
  return (
    <View style={[styles.plate, rail && styles.railed]}>
      {rail && <Rail dashed={rail === 'dashed'} width={cardScreen.rail} style={styles.rail} />}
      {title ? (
        <BlockTitle
          title={title}
          glossaryKey={titleGlossaryKey}
          accessory={titleAccessory}
          style={styles.title}
        />
      ) : null}
      {children}
    </View>
  );
}

const { pad, titleGap } = cardScreen.plate;

const styles = StyleSheet.create({
  plate: { padding: pad, gap: titleGap, borderRadius: radius.lg, backgroundColor: colors.surface },
  railed: { overflow: 'hidden' },
  rail: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    pointerEvents: 'none',
  },
  title: { color: colors.text },
});
