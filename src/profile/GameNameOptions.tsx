import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { GameNameChoice, GameNameOption } from '@/contract/profile';
import { useAnnouncement } from '@/foundation/announce';
import { GameNameCrossfade } from '@/foundation/ui/GameNameCrossfade';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { keyCap, keySlotSm, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

export type GameNameFace =
  { kind: 'error' } | { kind: 'loading' } | { kind: 'options'; options: readonly GameNameOption[] };

type Props = {
  face: GameNameFace;
  textOf: (option: GameNameOption) => string;
  sending: GameNameChoice | null;
  onChoose: (option: GameNameOption) => void;
  onRetry: () => void;
};

const optionKey = ({ adj, noun }: GameNameChoice) => `${adj}.${noun}`;
const faceKey = (face: GameNameFace) =>
  face.kind === 'options' ? `o:${face.options.map(optionKey).join('|')}` : face.kind;

/** Three names, or placeholders while they load. */
export const GameNameOptions = ({ face, ...props }: Props) => (
  <GameNameCrossfade
    value={face}
    keyOf={faceKey}
    style={styles.area}
    render={(shown) => <Face face={shown} {...props} />}
  />
);

function Face({ face, textOf, sending, onChoose, onRetry }: Props) {
  const { t } = useTranslation();
  if (face.kind === 'loading') {
    return (
      <View style={styles.names} accessible aria-busy aria-label={t('profile.gameName.loading')}>
        {[0, 1, 2].map((place) => (
          <View key={place} style={styles.placeholder} />
        ))}
      </View>
    );
  }
  if (face.kind === 'error') return <LoadError onRetry={onRetry} />;
  const sent = sending && optionKey(sending);
  return (
    <View style={styles.names}>
      {face.options.map((option) => (
        <KeyButton
          key={optionKey(option)}
          variant="secondary"
          label={textOf(option)}
          labelStyle={styles.name}
          held={sent === optionKey(option)}
          trailing={
            sent === optionKey(option) && <ActivityIndicator size="small" color={colors.text} />
          }
          disabled={sent !== null && sent !== optionKey(option)}
          onPress={() => onChoose(option)}
        />
      ))}
    </View>
  );
}

function LoadError({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const text = t('profile.gameName.loadError');
  useAnnouncement(text);
  return (
    <View style={styles.error}>
      <Icon name="cloud-offline-outline" size={profileScreen.row.icon} color={colors.textMuted} />
      <Text style={styles.errorText}>{text}</Text>
      <TextButton label={t('profile.retry')} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: 3 * keySlotSm + 2 * space.sm },
  names: { gap: space.sm },
  name: type.subtitle,
  placeholder: {
    height: keyCap.heightSm,
    marginBottom: keyCap.edgeSm,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  error: {
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.sm,
    padding: space.lg,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  errorText: { ...type.body, color: colors.textBody, textAlign: 'center' },
});
