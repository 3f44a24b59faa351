import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CardTypeChip } from '@/cardScreen/CardTypeChip';
import { silhouetteImageUrl } from '@/cards/assetUrls';
import type { CardFace } from '@/cards/cardFace';
import { labelCardKind } from '@/cards/cardLabels';
import { PreviewPlate } from '@/cards/PreviewPlate';
import { posterHiddenLetter } from '@/cards/posterTexts';
import type { Assembly } from '@/contract/card';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { optionalLabel } from '@/i18n/optionalLabel';
import { assemblyPlateSide, lockedSilhouetteOpacity, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { assembliesScreen } from '@/tokens/screens';

/**
 * The known facts about an unfinished creature: its silhouette, its kind, and whether the player
 * already has one.
 */
export function AssemblyHead({ assembly, face }: { assembly: Assembly; face: CardFace }) {
  const { t } = useTranslation();
  const confirmed = face.kind === 'CONFIRMED';
  const { copies, group } = assembly;
  return (
    <View style={styles.head}>
      <PreviewPlate
        side={assemblyPlateSide}
        silhouetteUrl={silhouetteImageUrl(face.silhouette, assemblyPlateSide)}
        tint={confirmed ? colors.text : colors.inferredInk}
        monogram={posterHiddenLetter}
        hatched={!confirmed}
        silhouetteOpacity={lockedSilhouetteOpacity}
      />
      <View style={styles.words}>
        <View style={styles.line}>
          <FitText style={styles.name} slotStyle={styles.slot}>
            {t('celebrate.find.partName')}
          </FitText>
          {copies === 0 ? (
            <View style={styles.newTag}>
              <Text style={styles.newText}>{t('map.preview.new')}</Text>
            </View>
          ) : (
            <Text style={styles.copies}>{t('card.copies', { count: copies })}</Text>
          )}
        </View>
        <View style={styles.line}>
          <CardTypeChip kind={face.kind} a11yLabel={labelCardKind(t, face.kind)} />
          <FitText style={styles.group} slotStyle={styles.slot}>
            {optionalLabel(t, `partGroup.${group}`) ?? ''}
          </FitText>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    height: assemblyPlateSide,
    gap: space.md,
  },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  name: { ...type.subtitle, color: colors.text },
  newTag: {
    height: assembliesScreen.block.tagHeight,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.pill,
    backgroundColor: colors.text,
  },
  newText: { ...type.tag, color: colors.bg },
  copies: { ...type.tag, color: colors.textMuted },
  group: { ...type.caption, color: colors.textMuted },
  slot: { flex: 1 },
});
