import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { GiftGenus } from '@/contract/gifts';
import { useSaid } from '@/foundation/say';
import { FitText } from '@/foundation/ui/FitText';
import { silent } from '@/foundation/ui/silent';
import { fit, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { gifts, trades } from '@/tokens/screens';
import { LeavingRow } from '../LeavingRow';

/** How a row stands among the others, and what becomes of its spare. */
export type SetAside = {
  /** Of the line over the keys. */
  topH: number;
  /** From row to row. */
  step: number;
  /** It is being taken back. */
  taking: boolean;
  /** Some spare is. */
  busy: boolean;
  /** Taking it back has failed for want of a connection. */
  failed: boolean;
  leaving: boolean;
  /** It leaves, and no other row stays. */
  last: boolean;
  onGone: (id: string, last: boolean) => void;
};

type Props = Pick<SetAside, 'topH' | 'step' | 'leaving' | 'last' | 'onGone'> & {
  id: string;
  genus: Pick<GiftGenus, 'name' | 'figure' | 'age'>;
  title: string;
  meta: string;
  /** In place of `meta`. */
  news: string | null;
  /** Its keys. */
  children: ReactNode;
};

/** A spare that waits for somebody else: whose it is, how it was set aside, and its keys. */
export function SetAsideRow(props: Props) {
  const { id, genus, title, meta, news, topH, step, leaving, last, onGone, children } = props;
  useSaid(news);
  return (
    <LeavingRow
      leaving={leaving}
      // The last one leaves nothing to close up: the sheet goes with it.
      height={last ? undefined : step}
      readMs={news === null ? 0 : trades.shelf.tradedMs}
      onGone={() => onGone(id, last)}
    >
      <View style={styles.card}>
        <View accessible role="img" aria-label={`${title}, ${meta}`} style={{ height: topH }}>
          <View style={styles.top} {...silent}>
            <GiftGenusFigure genus={genus} />
            <View style={styles.words}>
              <Line style={styles.title}>{title}</Line>
              <Line style={[styles.meta, news !== null && styles.news]}>{news ?? meta}</Line>
            </View>
          </View>
        </View>
        {children}
      </View>
    </LeavingRow>
  );
}

const Line = ({ style, children }: { style: object; children: string }) => (
  <FitText style={style} minScale={fit.minScale.text} maxFontScale={gifts.maxFontScale}>
    {children}
  </FitText>
);

const styles = StyleSheet.create({
  card: {
    padding: space.md,
    gap: space.sm,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  top: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.md },
  words: { flex: 1, gap: space.xs },
  title: { ...type.bodyStrong, color: colors.text },
  meta: { ...type.caption, color: colors.textMuted },
  news: { color: colors.textBody },
});
