import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { type CardFinish, finishOddsLine, rarityLevel, sealLine } from '@/cards/cardFinish';
import { labelCardRarity } from '@/cards/cardLabels';
import { RarityTag } from '@/cards/poster/RarityTag';
import { SealRosette, sealRestRotate } from '@/cards/poster/SealRosette';
import { posterTier } from '@/cards/posterGeometry';
import type { CardGiftMark, CardKind } from '@/contract/card';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { posterPaper, posterTagRadius } from '@/tokens/posterTokens';

type Props = { face: CardFinish; kind: CardKind; gift?: CardGiftMark | null };

const markSize = lineHeight.caption;

/** The card's finish, its seal, and the player who gave it. */
export const CardFinishLines = memo(function CardFinishLines({ face, kind, gift }: Props) {
  const { t, i18n } = useTranslation();
  const odds = finishOddsLine(t, face);
  const seal = sealLine(t, face.seal, kind, i18n.language);
  const isTrade = gift?.kind === 'trade';
  if (!odds && !seal && !gift) return null;
  return (
    <View style={styles.lines}>
      {odds && (
        <Line
          mark={
            <View style={styles.paper}>
              <RarityTag
                text={labelCardRarity(t, face.finish)}
                tier={posterTier(rarityLevel(face.finish))}
                preset="full"
              />
            </View>
          }
          text={odds}
          lines={3}
          style={styles.odds}
        />
      )}
      {seal && (
        <Line
          mark={
            <View style={{ transform: sealRestRotate }}>
              <SealRosette size={markSize} />
            </View>
          }
          text={seal}
          lines={3}
        />
      )}
      {gift && (
        <Line
          mark={
            <Icon name={isTrade ? 'swap-horizontal' : 'gift'} size={markSize} color={colors.text} />
          }
          text={
            isTrade
              ? t('trades.mark.card', { name: gift.from || t('trades.mark.nameFallback') })
              : t('gifts.card.from', { name: gift.from || t('gifts.nameFallback') })
          }
          lines={2}
        />
      )}
    </View>
  );
});

type LineProps = { mark: ReactNode; text: string; lines: number; style?: object };

const Line = ({ mark, text, lines, style }: LineProps) => (
  <View accessible aria-label={text} style={styles.line}>
    <View style={styles.mark} aria-hidden>
      {mark}
    </View>
    <Text style={[styles.text, style]} numberOfLines={lines}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  lines: { gap: space.sm },
  line: { flexDirection: 'row', gap: space.sm },
  // The tag is designed for the poster's background.
  paper: { borderRadius: posterTagRadius, backgroundColor: posterPaper },
  mark: { height: markSize, justifyContent: 'center' },
  text: { ...type.caption, flex: 1, color: colors.textBody },
  odds: { color: colors.textMuted },
});
