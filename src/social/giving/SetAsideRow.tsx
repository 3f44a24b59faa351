import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { GiftGenus } from '@/contract/gifts';
import { useAnnouncement } from '@/foundation/announce';
import { FitText } from '@/foundation/ui/FitText';
import { hiddenFromScreenReader } from '@/foundation/ui/hiddenFromScreenReader';
import { radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { trades } from '@/tokens/screens';
import { LeavingRow } from '../LeavingRow';

/** Layout of a row, and the state of taking its spare back. */
export type SetAside = {
  /** Height of the line above the buttons. */
  topH: number;
  /** Distance from one row to the next. */
  step: number;
  /** This spare is being taken back. */
  taking: boolean;
  /** Any spare is being taken back. */
  busy: boolean;
  /** Taking it back failed because there is no connection. */
  failed: boolean;
  leaving: boolean;
  /** This row is being removed, and no other row remains. */
  last: boolean;
  onGone: (id: string, last: boolean) => void;
};

type Props = Pick<SetAside, 'topH' | 'step' | 'leaving' | 'last' | 'onGone'> & {
  id: string;
  genus: Pick<GiftGenus, 'name' | 'figure' | 'age'>;
  title: string;
  meta: string;
  /** Replaces `meta`. */
  news: string | null;
  /** The row's buttons. */
  children: ReactNode;
};

/** A spare set aside for another player: its creature, how it was set aside, and its buttons. */
export function SetAsideRow(props: Props) {
  const { id, genus, title, meta, news, topH, step, leaving, last, onGone, children } = props;
  useAnnouncement(news);
  return (
    <LeavingRow
      leaving={leaving}
      // After the last row, the whole sheet closes, so the gap does not need to shrink.
      height={last ? undefined : step}
      readMs={news === null ? 0 : trades.shelf.tradedMs}
      onGone={() => onGone(id, last)}
    >
      <View style={styles.card}>
        <View accessible role="img" aria-label={`${title}, ${meta}`} style={{ height: topH }}>
          <View style={styles.top} {...hiddenFromScreenReader}>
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
  <FitText style={style}>{children}</FitText>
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
