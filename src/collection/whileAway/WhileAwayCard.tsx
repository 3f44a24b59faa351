import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CardSkeleton } from '@/card/CardSkeleton';
import { useCard } from '@/card/cardQuery';
import { RevealedCard } from '@/card/RevealedCard';
import { revealOf } from '@/card/revealedCard';
import { Status } from '@/foundation/ui/Status';

export function WhileAwayCard({ cardId }: { cardId: string }) {
  const { t } = useTranslation();
  const { data, isError, refetch } = useCard(cardId);
  const card = data?.track === 'SPECIES' ? data : null;
  return (
    <View style={styles.card}>
      {card ? (
        <RevealedCard result={revealOf(card)} />
      ) : !data && isError ? (
        <Status
          kind="failed"
          text={t('card.loadError')}
          retryLabel={t('collection.retry')}
          onRetry={() => void refetch()}
        />
      ) : (
        <CardSkeleton accessibilityLabel={t('common.loading')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ card: { flex: 1, overflow: 'hidden' } });
