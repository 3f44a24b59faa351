import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import { CardTypeBar } from '@/cards/CardTypeBar';
import { rarityLevel } from '@/cards/cardFinish';
import { labelCardKind } from '@/cards/cardLabels';
import { creaturePoster } from '@/cards/cardPosters';
import { Rail } from '@/cards/DashedLine';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { Text } from '@/foundation/ui/Text';
import { columnWidth, radius, screenGutter, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { AgeScale } from './AgeScale';
import { AssemblyParts } from './AssemblyParts';
import { BlockTitle } from './BlockTitle';
import { CardFinishLines } from './CardFinishLines';
import { CardMomentStamp } from './CardMomentStamp';
import { CreatureNames } from './CreatureNames';
import { cardPictureCredit } from './cardPictureCredit';
import type { Basis, CreatureDetail } from './creatureDetail';
import { InferenceChain } from './InferenceChain';
import { MomentNotes } from './MomentNotes';
import { PendingNote } from './PendingNote';
import { ReadoutTable } from './ReadoutTable';
import type { RevealedCardResult } from './revealedCardResult';
import { useSheetReveal } from './useSheetReveal';

type Props = { result: RevealedCardResult; detail: CreatureDetail };

/** A creature's card with its poster, outside the card's own screen. Can play the reveal. */
export function CreatureSheet({ result, detail }: Props) {
  const { t, i18n } = useTranslation();
  const { card, assembly, find, reveal } = result;
  const { face, finish, age, relative, readings, moment } = detail;
  const width = columnWidth(useWindowDimensions().width, { columns: 1, gap: 0 });
  const { sequence, tapHandlers } = useSheetReveal({
    plays: reveal,
    real: face.kind === 'CONFIRMED',
    rarityLevel: rarityLevel(finish.finish),
    seal: finish.seal !== null,
    rowCount: readings.length,
  });
  const credit = cardPictureCredit(t, face.silhouette);
  const noValue = t('card.noValue');
  return (
    <View style={styles.sheet} {...tapHandlers}>
      <Animated.View style={sequence?.barStyle}>
        <CardTypeBar
          kind={face.kind}
          label={labelCardKind(t, face.kind)}
          source={face.attribution.sourceShort}
          underline={sequence?.underlineWidth}
        />
      </Animated.View>
      <ScrollView
        {...useDeadDragDiag('card')}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <Animated.View style={sequence?.plateStyle}>
          <CardPoster
            {...creaturePoster(card, i18n.language, width)}
            width={width}
            reveal={sequence?.posterTracks}
          />
        </Animated.View>
        <CardFinishLines face={finish} kind={face.kind} gift={card.gift} />
        {credit && <Text style={styles.credit}>{credit}</Text>}
        <CreatureNames large {...detail} />
        {relative && (
          <Text style={styles.note}>{t('card.silhouetteFamily', { name: relative })}</Text>
        )}
        {age && <AgeScale {...age} />}
        <ReadoutTable
          title={t('card.block.readings')}
          rows={readings}
          noValue={noValue}
          rowOpacity={sequence?.rows}
        />
        {assembly && (
          <View style={styles.parts}>
            <BlockTitle title={t('part.event.label')} glossaryKey="resolved" style={styles.title} />
            <AssemblyParts parts={assembly.parts} />
          </View>
        )}
        <KnownByBlock detail={detail} />
        {moment.length > 0 && (
          <View style={styles.parts}>
            <ReadoutTable
              title={t('card.block.myFind')}
              rows={moment}
              noValue={noValue}
              titleAccessory={find?.moment && <CardMomentStamp moment={find.moment} />}
            />
            <MomentNotes detail={detail} />
          </View>
        )}
      </ScrollView>
    </View>
  );
}

function KnownByBlock({ detail: { pending, provenance, basis } }: { detail: CreatureDetail }) {
  const { t } = useTranslation();
  if (pending) {
    return (
      <View style={styles.pending}>
        <BlockTitle title={t(pending.titleKey)} style={styles.title} />
        <PendingNote pending={pending} />
      </View>
    );
  }
  if (provenance) {
    return (
      <ProvenanceBlock
        title={t('card.block.provenance')}
        titleGlossaryKey="provenance"
        rows={provenance}
        noValue={t('card.noValue')}
      />
    );
  }
  return basis && <InferenceBlock title={t('card.block.basis')} basis={basis} />;
}

type InferenceBlockProps = { title: string; basis: Basis };

/** The reasons why a creature could have lived here. */
const InferenceBlock = ({ title, basis }: InferenceBlockProps) => (
  <EvidenceFrame dashed>
    <View style={styles.block}>
      <BlockTitle title={title} style={styles.title} />
      <View style={styles.rule} />
      <InferenceChain basis={basis} />
    </View>
  </EvidenceFrame>
);

/** The evidence for a real find. */
const ProvenanceBlock = (props: ComponentProps<typeof ReadoutTable>) => (
  <EvidenceFrame dashed={false}>
    <ReadoutTable {...props} />
  </EvidenceFrame>
);

/** Marks its content as evidence, or as inferred data with a dashed line. */
const EvidenceFrame = ({ dashed, children }: { dashed: boolean; children: ReactNode }) => (
  <View style={styles.frame}>
    <Rail dashed={dashed} width={stroke.strong} style={styles.rail} />
    <View style={styles.body}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  content: { gap: space.xl, paddingHorizontal: screenGutter, paddingVertical: space.lg },
  credit: { ...type.attribution, color: colors.textDim, textAlign: 'right' },
  note: { ...type.caption, color: colors.textDim },
  parts: { gap: space.sm },
  title: { color: colors.textMuted },
  pending: {
    gap: space.sm,
    padding: space.lg,
    borderWidth: stroke.hair,
    borderColor: colors.border,
    borderRadius: radius.md,
  },
  block: { gap: space.sm },
  rule: { height: stroke.hair, backgroundColor: colors.hairline },
  frame: { flexDirection: 'row', gap: space.md },
  rail: { borderRadius: radius.pill },
  body: { flex: 1 },
});
