import { useIsFocused } from 'expo-router';
import { type ReactNode, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { AlbumSlot } from '@/contract/album';
import { Heading } from '@/foundation/ui/Heading';
import { Text } from '@/foundation/ui/Text';
import { useGoal } from '@/goal/whereToLookQuery';
import { space, sticker } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { BranchRetry } from '../branch/BranchStatus';
import { AlbumCover } from './AlbumCover';
import { AlbumExtrasGrid, AlbumGrid } from './AlbumGrid';
import { AlbumSticker } from './AlbumSticker';
import { AlbumVolumeRow, type AlbumVolumeRowState } from './AlbumVolumeRow';
import { ALBUM_STUB_SLOTS, albumScreenCellSide } from './albumSlots';
import {
  type AlbumCoverState,
  type AlbumSummaryState,
  type ChosenVolume,
  isBlank,
} from './albumSummary';
import type { AlbumTips } from './useAlbumTips';
import { useVolumeRise } from './useVolumeRise';

type Props = {
  summary: AlbumSummaryState;
  windowWidth: number;
  /** True if another album covers this one. */
  covered: boolean;
  tips: AlbumTips;
  onRetry: () => void;
  onChoose: (volume: ChosenVolume) => void;
  onPressCell: (cell: AlbumSlot) => void;
  onPressExtra: (extra: { cardId: string }) => void;
};

/** One volume: its cover, the volume chips, its cells, and real finds outside the album. */
export function AlbumPage(props: Props) {
  const { summary, windowWidth, covered, tips, onRetry, onChoose, onPressExtra } = props;
  const { t } = useTranslation();
  const inView = useIsFocused() && !covered;
  const album = summary.kind === 'album' ? summary : null;
  const { rise, shownX } = useVolumeRise(album, inView);
  const goal = useGoal();
  const cover = useMemo(() => coverOf(summary), [summary]);
  const volumes = useMemo(() => volumesOf(summary, onChoose), [summary, onChoose]);

  const grid = { side: albumScreenCellSide(windowWidth), ink: album?.ink ?? colors.surface };
  const key = album ? `${album.key}#${album.selected}` : '';
  return (
    <>
      <AlbumCover state={cover} shownX={shownX} tickKey={key} countTarget={tips.count} />
      <AlbumVolumeRow state={volumes} />
      {album?.closed && (
        <AlbumSticker size={sticker.sizeSm} ink={album.ink} style={styles.sticker} />
      )}
      <AlbumGrid
        {...grid}
        cells={album?.cells ?? null}
        stubs={album?.y ?? ALBUM_STUB_SLOTS}
        gridKey={key}
        onPressCell={props.onPressCell}
        rise={rise}
        firstGrayTarget={tips.goal}
        goal={goal}
      />
      <UnderGrid summary={summary} onRetry={onRetry} />
      {album && album.extras.length > 0 && (
        <View ref={tips.section} onLayout={tips.extras?.onLayout} collapsable={false}>
          <AlbumSection title={t('album.extra.title')}>
            <Text style={styles.extras}>{`+${album.extras.length}`}</Text>
          </AlbumSection>
          <AlbumExtrasGrid
            {...grid}
            extras={album.extras}
            onPress={onPressExtra}
            firstRef={tips.firstExtra}
          />
        </View>
      )}
    </>
  );
}

function coverOf(summary: AlbumSummaryState): AlbumCoverState {
  return summary.kind === 'album' ? { ...summary, extras: summary.extras.length } : summary;
}

function volumesOf(
  summary: AlbumSummaryState,
  choose: (chosen: ChosenVolume) => void,
): AlbumVolumeRowState {
  if (summary.kind === 'loading') return { kind: 'loading' };
  if (summary.kind !== 'album') return { kind: 'empty' };
  const { key, volumes, selected, cells } = summary;
  const onSelect = cells ? (volume: number) => choose({ key, volume }) : undefined;
  return { kind: 'volumes', volumes, selected, onSelect };
}

/** Explains blank or missing cells, or offers a retry. */
function UnderGrid({ summary, onRetry }: { summary: AlbumSummaryState; onRetry: () => void }) {
  const { t } = useTranslation();
  const hint = (text: string) => <Text style={[styles.under, styles.hint]}>{text}</Text>;
  switch (summary.kind) {
    case 'loading':
      return null;
    case 'error':
      return (
        <View style={styles.under}>
          <BranchRetry
            label={t('album.error.retry')}
            said={t('album.error.hint')}
            onRetry={onRetry}
          />
        </View>
      );
    case 'noKey':
      return hint(t('album.noKey.hint'));
    default:
      if (!summary.cells) return hint(t('album.other.hint'));
      return isBlank(summary) ? hint(t('album.empty.hint')) : null;
  }
}

export const AlbumSection = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.section}>
    <Heading style={styles.sectionTitle}>{title}</Heading>
    {children}
  </View>
);

const { cover, sectionGap, sectionTitleGap } = albumScreen;

const styles = StyleSheet.create({
  sticker: {
    position: 'absolute',
    top: cover.height - sticker.sizeSm / 2,
    right: cover.padX,
  },
  under: { marginTop: space.lg },
  hint: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  section: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: space.sm,
    marginTop: sectionGap,
    marginBottom: sectionTitleGap,
  },
  sectionTitle: { ...type.subtitle, color: colors.text },
  extras: { ...type.tag, color: colors.confirmedInk },
});
