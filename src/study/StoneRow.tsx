import { type ComponentProps, memo, type ReactNode, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Seg } from '@/cards/Seg';
import { FindRow } from '@/find/summary/FindRow';
import { useRevealedAt } from '@/find/summary/useRevealedAt';
import { FitText } from '@/foundation/ui/FitText';
import { type RevealState, revealStateOf } from '@/reveal/revealState';
import { useFadeAt } from '@/reveal/useFadeAt';
import { eventScreen, fit, plateRow, radius, segStrip } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { homeCall } from '@/tokens/screens';
import type { StoneFace } from './stoneResult';
import { STONE_ACCENT_MS } from './stoneSize';

type Props = {
  /** Null while the stone is closed. The row then only reserves space. */
  face: StoneFace | null;
  xpGained: number;
  live: boolean;
  finished: boolean;
  /** Called when the newest study step is animated. */
  onAccent?: () => void;
};

/** The row under an opened stone: the change in the collection, and XP. */
export const StoneRow = memo(function StoneRow({ face, xpGained, ...props }: Props) {
  const state = revealStateOf(props);
  const row = face && {
    state,
    enterAtMs: homeCall.reveal.rowDelayMs,
    accentAtMs: STONE_ACCENT_MS,
    gainedXp: xpGained,
    chip: <StoneChip face={face} state={state} onAccent={props.onAccent} />,
  };
  return <ResultRow row={row} />;
});

type ResultRowProps = { row: ComponentProps<typeof FindRow> | null; children?: ReactNode };

/** Reserves the space of the row until there is a result. */
export const ResultRow = ({ row, children }: ResultRowProps) => (
  <View style={styles.slot}>
    {row && (
      <View style={styles.row}>
        <FindRow {...row} />
      </View>
    )}
    {children}
  </View>
);

type ChipProps = { face: StoneFace; state: RevealState; onAccent?: () => void };

function StoneChip({ face, state, onAccent }: ChipProps) {
  const { chip, studyLevel, studySteps, stepFills } = face;
  const [first] = useState(state);
  // Uses the initial state, so that the sound also plays if the player has skipped the animation by
  // then.
  useRevealedAt(first, STONE_ACCENT_MS, onAccent);
  const accent = useFadeAt(state, STONE_ACCENT_MS, reveal.counterTick.ms);
  if (chip === null) return null;
  return (
    <View accessible aria-label={chip} style={styles.chip}>
      <FitText style={styles.text} minScale={fit.minScale.chip}>
        {chip}
      </FitText>
      {studyLevel !== null && (
        <View style={styles.strip}>
          {Array.from({ length: studySteps }, (_, step) => (
            <Seg
              // biome-ignore lint/suspicious/noArrayIndexKey: steps are identified by position
              key={step}
              ink={step < studyLevel ? colors.text : null}
              fill={stepFills && step === studyLevel - 1 ? accent : null}
            />
          ))}
        </View>
      )}
    </View>
  );
}

export const resultChip: ViewStyle = {
  justifyContent: 'center',
  gap: plateRow.lineGap,
  paddingHorizontal: plateRow.padX,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
};

const styles = StyleSheet.create({
  slot: { height: plateRow.height, marginTop: homeCall.stone.nameGap },
  // Removes a margin that only a poster's credit needs.
  row: { marginTop: -eventScreen.attributionGap },
  chip: { ...resultChip, flex: 1 },
  text: { ...type.tag, color: colors.text },
  strip: { flexDirection: 'row', gap: segStrip.gap },
});
