import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { useFailedImage } from '@/cards/useFailedImage';
import type { Silhouette } from '@/contract/card';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useWhereToLookTarget } from '@/goal/whereToLookQuery';
import { albumSheetFigure, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';

type Props = {
  silhouette: Silhouette | null;
  /** The album of the rock layer in which the creature lived. */
  albumName: string;
  onClose: () => void;
  onSearch: () => void;
  onWhereToLook: () => void;
};

/** A creature that the player has not found yet: its silhouette, and how to find it. */
export function AlbumGraySheet(props: Props) {
  const { silhouette, albumName, onClose, onSearch, onWhereToLook } = props;
  const { t } = useTranslation();
  const uri = resolveAssetUrl(silhouetteImageUrl(silhouette, albumSheetFigure));
  const { failed, onError } = useFailedImage(uri);
  const showsWhere = useWhereToLookTarget().data?.available === true;
  const title = t('album.locked.title');
  return (
    <SheetModal visible ownTitle title={title} logName="album-cell" onDismiss={onClose}>
      {() => (
        <View style={styles.content}>
          <View style={styles.figure}>
            {uri && !failed && (
              <Image
                source={{ uri }}
                fadeDuration={0}
                resizeMode="contain"
                tintColor={colors.cellShadowInk}
                style={styles.figure}
                onError={onError}
              />
            )}
          </View>
          <Heading style={styles.title}>{title}</Heading>
          <Text style={styles.layer}>{t('album.locked.layer', { album: albumName })}</Text>
          {showsWhere ? (
            <KeyButton
              label={t('whereToLook.button')}
              icon="map-outline"
              style={styles.key}
              onPress={onWhereToLook}
            />
          ) : (
            <KeyButton label={t('album.locked.cta')} style={styles.key} onPress={onSearch} />
          )}
        </View>
      )}
    </SheetModal>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingBottom: space.sm },
  figure: { width: albumSheetFigure, height: albumSheetFigure },
  title: { ...type.title, color: colors.text, marginTop: sheets.titleGap },
  layer: { ...type.body, color: colors.textBody, textAlign: 'center', marginTop: space.xs },
  key: { alignSelf: 'stretch', marginTop: space.xl },
});
