import { type ComponentRef, type ReactNode, useCallback, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { buildEraColumn, type EraColumnModel, toStratumVM } from '@/cardScreen/eraColumn';
import { ERA_ORDER, eras } from '@/cards/eras';
import { formatMa } from '@/cards/numberTexts';
import { rockLabelKey } from '@/cards/rockCatalogue';
import type { CollectionTrack } from '@/contract/album';
import { stackedRows } from '@/foundation/rowWindow';
import { capitalized } from '@/i18n/capitalized';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { albumScreen } from '@/tokens/screens';
import { BranchList } from '../branch/BranchList';
import { FilterChip, FilterChipPlace } from '../branch/FilterChip';
import { EraStrip } from '../SegStrip';
import { StonesEntryRow, useStonesEntryShown } from '../StonesEntryRow';
import { EraRow } from './EraRow';
import { type EraColumnEntry, entryHeight, eraEntries } from './eraEntries';
import { RockRow } from './RockRow';

type Props = Omit<EraColumnProps, 'column' | 'expanded' | 'onToggle' | 'topRow'> & {
  /** Null until the collection has loaded. */
  summary: CollectionTrack | null;
};

export function RocksTrack({ summary, ...props }: Props) {
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const column = useMemo(
    () =>
      summary &&
      buildEraColumn(summary.items.filter(({ track }) => track === 'STRATUM').map(toStratumVM)),
    [summary],
  );
  const toggle = useCallback(
    (key: string) =>
      setExpanded((open) => {
        const next = new Set(open);
        if (!next.delete(key)) next.add(key);
        return next;
      }),
    [],
  );
  const hasStones = useStonesEntryShown();
  return (
    <EraColumn
      {...props}
      column={column}
      expanded={expanded}
      onToggle={toggle}
      topRow={hasStones && <StonesEntryRow />}
    />
  );
}

type EraColumnProps = {
  /** Null until the collection has loaded. */
  column: EraColumnModel | null;
  failed: boolean;
  onRetry: () => void;
  hideEmpty: boolean;
  onHideEmptyChange: (hideEmpty: boolean) => void;
  /** The keys of the expanded rows. */
  expanded: ReadonlySet<string>;
  onToggle: (rowKey: string) => void;
  onPressCard: (cardId: string) => void;
  topRow?: ReactNode;
};

/** The player's rocks on the geological time scale, youngest era first. */
function EraColumn(props: EraColumnProps) {
  const { column, failed, onRetry, hideEmpty, onHideEmptyChange, expanded } = props;
  const { onToggle, onPressCard, topRow } = props;
  const { t, i18n } = useTranslation();
  const { language } = i18n;
  const list = useRef<ComponentRef<typeof ScrollView>>(null);

  const entries = useMemo(
    () => eraEntries(column, { expanded, hideEmpty }),
    [column, expanded, hideEmpty],
  );
  const places = useMemo(() => stackedRows(entries.map(entryHeight)), [entries]);
  const drawRow = useCallback(
    (entry: EraColumnEntry) => <Entry entry={entry} {...{ t, language, onToggle, onPressCard }} />,
    [t, language, onToggle, onPressCard],
  );
  const chip = t('collection.filter.hideEmptyEras');

  return (
    <BranchList
      logName="collection-eras"
      ref={list}
      items={entries}
      keyOf={keyOf}
      places={places}
      drawRow={drawRow}
      first={18}
      cover={column && coverOf(t, column)}
      failed={failed}
      onRetry={onRetry}
      chips={
        <View style={styles.chips}>
          {column && (
            <FilterChip
              value={!hideEmpty}
              label={chip}
              active={hideEmpty}
              onPress={(hide) => {
                list.current?.scrollTo({ y: 0, animated: false });
                onHideEmptyChange(hide);
              }}
            />
          )}
          {!column && !failed && <FilterChipPlace label={chip} />}
        </View>
      }
      head={topRow}
      emptyText={t('collection.stratum.allHidden')}
      rowHeight={albumScreen.era.rowHeight}
    />
  );
}

const keyOf = ({ key }: EraColumnEntry) => key;

function coverOf(t: Translate, { covered, total, rows, precambrian }: EraColumnModel) {
  const found = new Set(
    [...rows, ...precambrian.rows].filter(({ count }) => count > 0).map(({ key }) => key),
  );
  return {
    kind: 'ready' as const,
    title: t('collection.stratum.scaleTitle'),
    subline: t(covered > 0 ? 'collection.stratum.coverSub' : 'collection.stratum.coverEmpty'),
    value: t('collection.stratum.erasCovered', { covered, total }),
    unit: t('collection.stratum.erasUnit'),
    a11y: t('collection.stratum.coverA11y', { covered, total }),
    strip: <EraStrip inks={ERA_ORDER.map((key) => (found.has(key) ? eras[key].ink : null))} />,
  };
}

type EntryProps = Pick<EraColumnProps, 'onToggle' | 'onPressCard'> & {
  entry: EraColumnEntry;
  t: Translate;
  language: string;
};

function Entry(props: EntryProps) {
  const { entry, t, language, onToggle, onPressCard } = props;
  if (entry.type === 'card') {
    const { card, token } = entry;
    const { environmentCode } = card;
    return (
      <View style={styles.entry}>
        <RockRow
          cardId={card.id}
          name={capitalized(t(rockLabelKey(card.rockKey)))}
          token={token}
          envLabel={optionalLabel(t, environmentCode && `environment.${environmentCode}`)}
          onPress={onPressCard}
        />
      </View>
    );
  }
  const isEra = entry.type === 'era';
  const name = t(isEra ? entry.row.token.i18nKey : 'collection.stratum.precambrian');
  const count = isEra ? entry.row.count : entry.count;
  const [older, younger] = isEra
    ? [entry.row.token.startMa, entry.row.token.endMa]
    : [entry.olderMa, entry.youngerMa];
  return (
    <View style={styles.entry}>
      <EraRow
        rowKey={entry.key}
        tokens={isEra ? [entry.row.token] : entry.tokens}
        name={name}
        range={t('collection.stratum.ageRange', {
          older: formatMa(older, language),
          younger: formatMa(younger, language),
        })}
        count={count}
        expandable={!isEra || entry.expandable}
        expanded={entry.expanded}
        noValue={t('card.noValue')}
        a11yLabel={t('collection.stratum.rowA11y', { era: name, count })}
        onPress={onToggle}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', paddingTop: albumScreen.volumesGap },
  entry: { marginBottom: albumScreen.row.listGap },
});
