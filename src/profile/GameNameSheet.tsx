import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { gameNameTextOf } from '@/api/playerName';
import type { GameNameChoice, GameNameOption } from '@/contract/profile';
import { useAnnouncement } from '@/foundation/announce';
import { hapticGameNameChosen } from '@/foundation/haptics';
import { FitText } from '@/foundation/ui/FitText';
import { GameNameCrossfade } from '@/foundation/ui/GameNameCrossfade';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Press } from '@/foundation/ui/Press';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useLang } from '@/i18n/localeStore';
import { keySlotSm, space, touchMin } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';
import { type GameNameFace, GameNameOptions } from './GameNameOptions';
import { useChooseGameName, useGameNameOptions } from './gameNameQuery';

type Props = {
  visible: boolean;
  currentName: string;
  onChosen: () => void;
  onClose: () => void;
};

const optionsShown = 3;

/** Lets the player choose another name from a few that the server generates. */
export function GameNameSheet({ visible, currentName, onChosen, onClose }: Props) {
  const { t } = useTranslation();
  const choice = useChooseGameName();
  const choose = ({ adj, noun }: GameNameOption) =>
    choice.mutate(
      { adj, noun },
      {
        onSuccess: () => {
          hapticGameNameChosen();
          onChosen();
        },
      },
    );
  return (
    <SheetModal
      visible={visible}
      title={t('profile.gameName.title')}
      logName="game-name"
      locked={choice.isPending}
      onDismiss={() => {
        choice.reset();
        onClose();
      }}
    >
      {(close) => (
        <Choice
          currentName={currentName}
          sending={choice.isPending ? choice.variables : null}
          failed={choice.isError}
          onChoose={choose}
          onMore={choice.reset}
          onKeep={close}
        />
      )}
    </SheetModal>
  );
}

type ChoiceProps = {
  currentName: string;
  sending: GameNameChoice | null;
  failed: boolean;
  onChoose: (option: GameNameOption) => void;
  onMore: () => void;
  onKeep: () => void;
};

/** Mounted only while the sheet is open, so that each opening requests new names. */
function Choice({ currentName, sending, failed, onChoose, onMore, onKeep }: ChoiceProps) {
  const { t } = useTranslation();
  const scale = useFontScale();
  const lang = useLang();
  const { options, error, more } = useGameNameOptions();
  const textOf = (option: GameNameOption) => gameNameTextOf(option, lang);
  const shown = options?.slice(0, optionsShown);
  const face: GameNameFace = shown
    ? { kind: 'options', options: shown }
    : { kind: error ? 'error' : 'loading' };
  const free = options !== null && sending === null;
  const askAgain = () => {
    onMore();
    more();
  };
  const saveError = failed ? t('profile.gameName.saveError') : null;
  useAnnouncement(saveError);
  // New names appear above the button that requests them.
  useAnnouncement(shown ? shown.map(textOf).join(', ') : null);

  return (
    <View style={styles.sheet}>
      <View>
        <Text style={styles.caption}>{t('profile.gameName.current')}</Text>
        <GameNameCrossfade
          value={currentName}
          style={[styles.current, { height: lineHeight.subtitle * scale }]}
          render={(name) => <FitText style={styles.name}>{name}</FitText>}
        />
      </View>
      <View>
        <GameNameOptions
          face={face}
          textOf={textOf}
          sending={sending}
          onChoose={onChoose}
          onRetry={askAgain}
        />
        <FitText
          style={styles.saveError}
          slotStyle={[styles.saveErrorSlot, { height: lineHeight.caption * scale }]}
        >
          {saveError ?? ''}
        </FitText>
        <Press
          label={t('profile.gameName.more')}
          blocked={!free}
          drawnHeight={touchMin}
          style={[styles.more, !free && styles.resting]}
          onPress={askAgain}
        >
          <Icon name="shuffle" size={profileScreen.row.icon} color={colors.textMuted} />
          <Text style={styles.moreText}>{t('profile.gameName.more')}</Text>
        </Press>
        <KeyButton
          variant="secondary"
          label={t('profile.gameName.keep')}
          disabled={sending !== null}
          style={styles.keep}
          onPress={onKeep}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: space.lg },
  caption: { ...type.caption, color: colors.textMuted },
  current: { marginTop: space.xs },
  name: { ...type.subtitle, color: colors.text },
  saveError: { ...type.caption, color: colors.danger, textAlign: 'center' },
  saveErrorSlot: { marginTop: space.sm },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.sm },
  resting: { opacity: 0.45 },
  moreText: { ...type.buttonSm, color: colors.textMuted },
  keep: { height: keySlotSm, marginTop: space.sm },
});
