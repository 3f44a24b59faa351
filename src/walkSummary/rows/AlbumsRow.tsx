import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { WalkSummary } from '@/contract/walks';
import { FindAlbumChip } from '@/find/summary/FindAlbumChip';
import { Text } from '@/foundation/ui/Text';
import type { RevealState } from '@/reveal/revealState';
import { plateRow } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { walkSummary } from '@/tokens/screens';
import type { summaryTimes } from '../summaryTimes';

type Props = {
  albums: WalkSummary['albums'];
  /** Start times and durations for the albums that are shown. */
  fills: ReturnType<typeof summaryTimes>['fills'];
  state: RevealState;
};

/** The albums with finds from this walk, each filling cell by cell. */
export function AlbumsRow({ albums, fills, state }: Props) {
  const { t } = useTranslation();
  const more = albums.length - fills.length;
  return (
    <View style={styles.row}>
      {albums.slice(0, fills.length).map((album, index) => (
        <View key={`${album.key}|${album.volume}`} style={styles.album}>
          <FindAlbumChip
            row={{
              album: { ...album, extras: 0 },
              variant: 'repeat',
              xFrom: album.x,
              live: true,
              confirmed: false,
            }}
            accentAtMs={0}
            fill={fills[index]}
            state={state}
          />
        </View>
      ))}
      {more > 0 && <Text style={styles.more}>{t('walkSummary.albumsMore', { count: more })}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: walkSummary.rowGap },
  album: { flexDirection: 'row', height: plateRow.height },
  more: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
