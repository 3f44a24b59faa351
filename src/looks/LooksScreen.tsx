import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScannerState } from '@/api/stores/scannerStore';
import type { Look, LooksAnswer } from '@/contract/looks';
import { renderFadingScroll } from '@/foundation/ui/FadingScroll';
import { Heading } from '@/foundation/ui/Heading';
import { Screen } from '@/foundation/ui/Screen';
import { Status } from '@/foundation/ui/Status';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { Translate } from '@/i18n/translate';
import { columnWidth, screenGutter } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { looksScreen } from '@/tokens/screens';
import { LooksHero } from './LooksHero';
import { LookTile, LookTilePlaceholder, type LookTileState } from './LookTile';
import { type LooksListItem, looksListItems } from './lookList';
import { useWardrobe } from './useWardrobe';

const { grid } = looksScreen;

/** The scanner's wardrobe. A tap puts a look on, or shows how it is earned. */
export function LooksScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const width = columnWidth(useWindowDimensions().width, grid);
  const scale = useFontScale();
  const scanner = useScannerState();
  const { answer, failed, refetch, preview, putOn, choose, message, name } = useWardrobe();
  const items = useMemo(() => looksListItems(answer, failed), [answer, failed]);

  const renderItem = useCallback(
    ({ item }: { item: LooksListItem }) => {
      if (item.kind === 'header') {
        const { key, ...section } = item;
        return <SectionTitle key={key} {...section} scale={scale} />;
      }
      if (item.kind === 'error') {
        return (
          <Status
            kind="failed"
            text={t('looks.error.hint')}
            retryLabel={t('looks.error.retry')}
            onRetry={() => void refetch()}
          />
        );
      }
      const stateOf = (look: Look): LookTileState => {
        if (!look.owned) return 'locked';
        return putOn(look) ? 'worn' : 'owned';
      };
      return (
        <View style={[styles.row, !item.first && styles.nextRow]}>
          {item.kind === 'loading'
            ? columns.map((column) => (
                <LookTilePlaceholder key={column} width={width} scale={scale} />
              ))
            : item.looks.map((look) => (
                <LookTile
                  key={look.id}
                  look={look}
                  state={stateOf(look)}
                  width={width}
                  scale={scale}
                  scanner={scanner}
                  onPress={choose}
                />
              ))}
        </View>
      );
    },
    [t, width, scale, scanner, putOn, choose, refetch],
  );

  return (
    <Screen title={t('looks.title')}>
      <LooksHero
        look={preview}
        scanner={scanner}
        name={name}
        hint={message ?? defaultHint(t, answer)}
        scale={scale}
      />
      <FlatList
        renderScrollComponent={renderFadingScroll}
        data={items}
        keyExtractor={({ key }) => key}
        renderItem={renderItem}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: insets.bottom + looksScreen.bottomGap },
        ]}
      />
    </Screen>
  );
}

const columns = Array.from({ length: grid.columns }, (_, column) => column);

/** Players without a look see when they get the first one. */
function defaultHint(t: Translate, answer: LooksAnswer | undefined): string {
  const next = answer?.nextLevelLook;
  const bare = answer?.looks.every(
    ({ owned, condition }) => !owned || condition.kind === 'starter',
  );
  return bare && next ? t('looks.empty.hint', { level: next.level }) : t('looks.hint.default');
}

type SectionProps = Omit<Extract<LooksListItem, { kind: 'header' }>, 'key'> & { scale: number };

function SectionTitle({ place, first, count, scale }: SectionProps) {
  const { t } = useTranslation();
  return (
    <View style={[styles.section, !first && styles.nextSection]}>
      <View style={[styles.sectionLine, { height: lineHeight.subtitle * scale }]}>
        <Heading numberOfLines={1} style={styles.sectionTitle}>
          {t(`looks.section.${place}`)}
        </Heading>
        {count && (
          <Text numberOfLines={1} style={styles.count}>
            {t('looks.sectionCount', count)}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: looksScreen.sectionTop, paddingHorizontal: screenGutter },
  section: { paddingBottom: looksScreen.sectionTitleGap },
  nextSection: { paddingTop: looksScreen.sectionGap },
  sectionLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  sectionTitle: { ...type.subtitle, color: colors.text },
  count: { ...type.tag, fontVariant: ['tabular-nums'], color: colors.textMuted },
  row: { flexDirection: 'row', gap: grid.gap },
  nextRow: { marginTop: grid.rowGap },
});
