import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { mapOverlayFabStyles } from '@/foundation/ui/mapOverlayFabStyles';
import { Press } from '@/foundation/ui/Press';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { selectableText } from '@/foundation/ui/selectableText';
import { type SheetScrollGuard, useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTextWidth } from '@/foundation/ui/useTextWidth';
import { useLang } from '@/i18n/localeStore';
import { MAP_FAB_EDGE, mapScreenFabBottom } from '@/tokens/dock';
import { defaultIconSize, emptyStateIconSize, space } from '@/tokens/layout';
import { colors, fontSize, lineHeight, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import {
  type ActivityLogItem,
  formatDay,
  formatLogTime,
  groupActivityLogByDay,
} from './activityLogDays';
import { type ActivityLogEntry, logEntryText } from './activityLogEntry';
import { useActivityLogStore } from './activityLogStore';

type Props = {
  /** Index of the button in the column of round buttons over the map. */
  fabStackIndex?: number;
  showFab?: boolean;
};

/** The player's journal in a bottom sheet, with the button that opens it. */
export function ActivityLogPanel({ fabStackIndex = 0, showFab = true }: Props) {
  const { t } = useTranslation();
  const open = useActivityLogStore((log) => log.panelOpen);
  const setPanelOpen = useActivityLogStore((log) => log.setPanelOpen);
  const togglePanel = useActivityLogStore((log) => log.togglePanel);
  const scrollGuard = useSheetScrollGuard();
  return (
    <>
      {showFab && (
        <Press
          label={t('activityLog.openA11y')}
          onPress={togglePanel}
          style={[
            mapOverlayFabStyles.base,
            styles.fab,
            { bottom: mapScreenFabBottom(fabStackIndex) },
          ]}
        >
          <Icon name="journal-outline" size={defaultIconSize} color={colors.text} />
        </Press>
      )}
      <SheetModal
        title={t('activityLog.title')}
        visible={open}
        onDismiss={() => setPanelOpen(false)}
        logName="activity-log"
        scrollGuard={scrollGuard}
      >
        {() => <Journal scrollGuard={scrollGuard} />}
      </SheetModal>
    </>
  );
}

function Journal({ scrollGuard }: { scrollGuard: SheetScrollGuard }) {
  const { t } = useTranslation();
  const lang = useLang();
  const entries = useActivityLogStore((log) => log.entries);
  const storedMoment = useActivityLogStore((log) => log.panelOpenedAt);
  // While the sheet slides out, the store no longer has the timestamp.
  const [openedAt] = useState(storedMoment ?? Date.now());
  const items = useMemo(() => groupActivityLogByDay(entries, openedAt), [entries, openedAt]);
  const [timeWidth, timeSample] = useTimeColumn();

  const renderItem = ({ item, index }: { item: ActivityLogItem; index: number }) =>
    item.kind === 'day' ? (
      <Heading style={[styles.day, index > 0 && styles.nextDay]}>
        {formatDay(item, t, lang, openedAt)}
      </Heading>
    ) : (
      <EntryRow
        entry={item.entry}
        text={logEntryText(t, item.entry)}
        timeWidth={timeWidth}
        follows={items[index - 1]?.kind === 'entry'}
      />
    );

  return (
    <>
      {timeSample}
      <FlatList
        {...scrollGuard.scrollProps}
        style={styles.list}
        data={items}
        keyExtractor={(item) => item.key}
        renderItem={renderItem}
        ListEmptyComponent={
          <View style={styles.empty}>
            <Icon name="journal-outline" size={emptyStateIconSize} color={colors.textMuted} />
            <Text style={styles.emptyText}>{t('activityLog.empty')}</Text>
          </View>
        }
      />
    </>
  );
}

/** Keeps a short last word, such as a grade, on the same line as the word before it. */
const withShortEnd = (text: string) => text.replace(/ (\S{1,5})$/, '\u00a0$1');

type RowProps = { entry: ActivityLogEntry; text: string; timeWidth: number; follows: boolean };

function EntryRow({ entry, text, timeWidth, follows }: RowProps) {
  const lang = useLang();
  return (
    <View style={[styles.row, follows && styles.nextRow]}>
      <Text style={[styles.time, { width: timeWidth }]} numberOfLines={1}>
        {formatLogTime(entry.at, lang)}
      </Text>
      <Text style={[styles.text, selectableText]}>{withShortEnd(text)}</Text>
    </View>
  );
}

/** The column is as wide as the widest time of the day, so that all texts are aligned. */
function useTimeColumn() {
  const lang = useLang();
  const scale = useFontScale();
  const samples = [0, 12, 23].map((hour) =>
    formatLogTime(new Date(2000, 0, 1, hour, 59).getTime(), lang),
  );
  const letters = { ...type.caption, ...digits, fontSize: fontSize.caption * scale };
  const { width, measure } = useTextWidth(samples.join('\n'), letters);
  return [Math.max(sheets.log.timeWidth, Math.ceil(width)), measure] as const;
}

const digits = { fontVariant: type.counter.fontVariant };

const styles = StyleSheet.create({
  fab: { right: MAP_FAB_EDGE },
  list: { flexGrow: 0, flexShrink: 1 },
  day: { ...type.subtitle, color: colors.textMuted, marginBottom: space.sm },
  nextDay: { marginTop: sheets.log.dayTop },
  row: { flexDirection: 'row', gap: space.md },
  nextRow: { marginTop: sheets.log.rowGap },
  time: { ...type.caption, ...digits, color: colors.textMuted, lineHeight: lineHeight.body },
  text: { ...type.body, color: colors.textBody, flex: 1 },
  empty: { alignItems: 'center', gap: space.md, paddingVertical: space.xl },
  emptyText: { ...type.body, color: colors.textMuted, textAlign: 'center' },
});
