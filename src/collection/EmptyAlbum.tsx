import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { posterHeight } from '@/cards/posterGeometry';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { mapDock, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** A place is kept for the first cards, and a key leads to where they are found. */
export function EmptyAlbum({ posterWidth }: { posterWidth: number }) {
  const { t } = useTranslation();
  const router = useRouter();
  const poster = { width: posterWidth, height: posterHeight(posterWidth) };
  return (
    <View style={styles.empty}>
      <View style={poster} aria-hidden>
        <View style={[styles.poster, styles.behind]}>
          <CardPosterSkeleton width={posterWidth} />
        </View>
        <View style={[styles.poster, styles.front]}>
          <CardPosterSkeleton width={posterWidth} />
          <Icon name="scan" size={mapDock.fab} color={colors.textDim} style={styles.sign} />
        </View>
      </View>
      <Text style={styles.text}>{t('collection.species.empty')}</Text>
      <KeyButton label={t('celebrate.toMap')} onPress={() => router.navigate('/')} />
    </View>
  );
}

const styles = StyleSheet.create({
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xxl,
    padding: space.lg,
  },
  poster: { position: 'absolute' },
  behind: { transform: [{ rotate: '-8deg' }], opacity: 0.6 },
  front: { transform: [{ rotate: '4deg' }] },
  sign: { position: 'absolute', top: '22%', alignSelf: 'center' },
  text: { ...type.body, color: colors.textBody, textAlign: 'center' },
});
