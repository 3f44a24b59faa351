import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { posterHeight } from '@/cards/posterGeometry';
import { openTab } from '@/foundation/openTab';
import { fadesAsOne } from '@/foundation/ui/fadesAsOne';
import { Icon } from '@/foundation/ui/Icon';
import { Status } from '@/foundation/ui/Status';
import { mapDock, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

/** An outline for the first card, and a button that opens the map. */
export function EmptyAlbum({ posterWidth }: { posterWidth: number }) {
  const { t } = useTranslation();
  const poster = { width: posterWidth, height: posterHeight(posterWidth) };
  return (
    <Status
      kind="empty"
      text={t('collection.species.empty')}
      keyLabel={t('celebrate.toMap')}
      onKey={() => openTab('/')}
      style={styles.empty}
    >
      <View style={poster} aria-hidden>
        <View {...fadesAsOne} style={[styles.poster, styles.behind]}>
          <CardPosterSkeleton width={posterWidth} />
        </View>
        <View style={[styles.poster, styles.front]}>
          <CardPosterSkeleton width={posterWidth} />
          <Icon name="scan" size={mapDock.fab} color={colors.textDim} style={styles.sign} />
        </View>
      </View>
    </Status>
  );
}

const styles = StyleSheet.create({
  empty: { gap: space.xxl, padding: space.lg },
  poster: { position: 'absolute' },
  behind: { transform: [{ rotate: '-8deg' }], opacity: 0.6 },
  front: { transform: [{ rotate: '4deg' }] },
  sign: { position: 'absolute', top: '22%', alignSelf: 'center' },
});
