import { useRouter } from 'expo-router';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useStoneCollection } from '@/study/pouchQuery';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { AlbumRow } from './album/AlbumRow';

const { row } = albumScreen;
const STONES_ENTRY_SLOT = row.height + row.listGap;

/** True while loading, so that the row does not push the list down when it appears. */
export function useStonesEntryShown(): boolean {
  const { data, isError } = useStoneCollection();
  return data ? data.available : !isError;
}

/** Opens the stones collection from the list of rocks. */
export const StonesEntryRow = memo(function StonesEntryRow() {
  const { t } = useTranslation();
  const router = useRouter();
  const stones = useStoneCollection().data?.stones;
  return (
    <View style={styles.slot}>
      {stones ? (
        <AlbumRow
          id="stones"
          title={t('home.shelf.stones')}
          caption={t('home.shelf.rowSub')}
          value={String(stones.mineralsFound)}
          icon="diamond-outline"
          progress={stones.pouch ? { x: stones.pouch.count, y: stones.pouch.cap } : undefined}
          progressInk={colors.text}
          onPress={() => router.navigate('/stones')}
        />
      ) : (
        <View aria-hidden style={styles.blank} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  slot: { height: STONES_ENTRY_SLOT },
  blank: { height: row.height, borderRadius: radius.md, backgroundColor: colors.surface },
});
