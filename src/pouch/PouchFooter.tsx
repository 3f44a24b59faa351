import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import type { PouchAnswer } from '@/contract/pouch';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { firstReadyStack, pouchMainKey } from '@/study/studyOrder';
import { eventScreen, screenGutter } from '@/tokens/layout';
import type { usePouchWays } from './usePouchWays';

type Props = {
  pouch: PouchAnswer | null;
  failed: boolean;
  /** The pouch is loading. */
  reading: boolean;
  ways: ReturnType<typeof usePouchWays>;
  onRetry: () => void;
};

/** The button for the next useful action, and a link to the collected minerals. */
export function PouchFooter({ pouch, failed, reading, ways, onRetry }: Props) {
  const { t } = useTranslation();
  const stone = pouch?.stones[0];
  const ready = firstReadyStack(pouch);
  const keys = {
    retry: <KeyButton label={t('home.tray.retry')} waiting={reading} onPress={onRetry} />,
    wait: <KeyButton label={t('home.stone.open')} waiting onPress={() => {}} />,
    openStone: stone && (
      <KeyButton label={t('home.stone.open')} onPress={() => ways.openStone(stone.id)} />
    ),
    study: ready && (
      <KeyButton
        label={t('study.pouch.openFirst', { name: ready.name })}
        onPress={() => ways.study(ready.cardId)}
      />
    ),
    toMap: <KeyButton label={t('home.tray.toMap')} icon="map" onPress={ways.toMap} />,
  };
  return (
    <ScreenFooter style={styles.footer}>
      {keys[pouchMainKey(pouch, failed)]}
      <KeyButton
        variant="secondary"
        label={t('home.tray.toShelf')}
        icon="diamond-outline"
        onPress={ways.toShelf}
      />
    </ScreenFooter>
  );
}

const styles = StyleSheet.create({
  footer: {
    paddingHorizontal: screenGutter,
    paddingTop: eventScreen.minFooterGap,
    gap: eventScreen.keysGap,
  },
});
