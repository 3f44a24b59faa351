import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AlbumSegStrip } from '@/collection/SegStrip';
import type { StoneJunk, StoneMineral, StoneResult } from '@/contract/pouch';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useLastNonNull } from '@/foundation/ui/useLastNonNull';
import { useLang } from '@/i18n/localeStore';
import { localized, mineralNote } from '@/study/stoneResult';
import { albumSheetFigure, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { homeCall } from '@/tokens/screens';
import { Geode, junkIcon, MINERAL_ICON } from './ShelfCell';

export type MineralSheetItem =
  { kind: 'mineral'; mineral: StoneMineral } | { kind: 'junk'; junk: StoneJunk };

/** Null for a kind that this app version does not know. */
export const sheetItemOf = (result: StoneResult): MineralSheetItem | null =>
  result.kind === 'other' ? null : result;

type Props = { item: MineralSheetItem | null; onClose: () => void };

/** Details of one mineral or junk item. */
export const MineralSheet = memo(function MineralSheet({ item, onClose }: Props) {
  const lang = useLang();
  // Keep the content while the sheet slides out.
  const shown = useLastNonNull(item);
  if (!shown) return null;
  const { name } = shown.kind === 'mineral' ? shown.mineral : shown.junk;
  const title = localized(name, lang);
  return (
    <SheetModal
      visible={item !== null}
      title={title}
      ownTitle
      logName="mineral-sheet"
      onDismiss={onClose}
    >
      {() => (
        <View style={styles.body}>
          <View style={styles.geode}>
            <Geode
              size={albumSheetFigure}
              glyph={shown.kind === 'mineral' ? MINERAL_ICON : junkIcon(shown.junk.icon)}
            />
          </View>
          <Heading style={styles.name}>{title}</Heading>
          {shown.kind === 'mineral' ? (
            <MineralBody mineral={shown.mineral} lang={lang} />
          ) : (
            <JunkBody junk={shown.junk} lang={lang} />
          )}
        </View>
      )}
    </SheetModal>
  );
});

function JunkBody({ junk, lang }: { junk: StoneJunk; lang: string }) {
  const { t } = useTranslation();
  return (
    <>
      <Text style={styles.note}>{t('home.result.junkNote')}</Text>
      <View style={styles.facts}>
        <Fact text={localized(junk.fact, lang)} />
      </View>
    </>
  );
}

function MineralBody({ mineral, lang }: { mineral: StoneMineral; lang: string }) {
  const { t } = useTranslation();
  const { scientific, caption, studyLevel, studySteps = 0, facts } = mineral;
  const rows = Math.max(studySteps, homeCall.shelfCell.steps);
  return (
    <>
      <Text style={styles.scientific}>{scientific}</Text>
      <Text style={styles.note}>{mineralNote(t, caption)}</Text>
      <View style={styles.study}>
        <AlbumSegStrip x={studyLevel} y={homeCall.shelfCell.steps} ink={colors.text} />
        <Text style={styles.note}>{t('home.result.studyLevel', { level: studyLevel })}</Text>
      </View>
      <View style={styles.facts}>
        {Array.from({ length: rows }, (_, row) => {
          const fact = facts[row];
          const level = row + 1;
          return fact ? (
            <Fact key={level} text={localized(fact, lang)} />
          ) : (
            <View key={level} style={[styles.fact, styles.locked]}>
              <Icon
                name="lock-closed"
                size={homeCall.mineralSheet.lockIcon}
                color={colors.textMuted}
              />
              <Text style={styles.lockedText}>{t('home.shelf.factLocked', { level })}</Text>
            </View>
          );
        })}
      </View>
    </>
  );
}

const Fact = ({ text }: { text: string }) => (
  <View style={styles.fact}>
    <Text style={styles.factText}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  body: { paddingBottom: space.lg },
  geode: { alignItems: 'center', marginBottom: space.md },
  name: { ...type.title, color: colors.text, textAlign: 'center' },
  scientific: { ...type.readoutSm, color: colors.textMuted, textAlign: 'center' },
  note: {
    ...type.caption,
    marginTop: space.xs,
    color: colors.textMuted,
    textAlign: 'center',
  },
  study: { marginTop: space.md },
  facts: { marginTop: space.md, gap: space.sm },
  fact: { padding: space.md, borderRadius: radius.md, backgroundColor: colors.surfaceMuted },
  factText: { ...type.body, color: colors.textBody },
  locked: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.sm,
    backgroundColor: colors.bg,
  },
  lockedText: { ...type.caption, flex: 1, color: colors.textMuted },
});
