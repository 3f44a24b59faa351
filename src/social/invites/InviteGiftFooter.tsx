import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import type { StarterKitItemId } from '@/contract/guidance';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { duration, momentScreen } from '@/tokens/layout';

type Props = {
  /** The next of a new player's first goals. */
  step: StarterKitItemId | null;
  /** The gift has been revealed: the button continues. */
  shown: boolean;
  onPress: () => void;
};

/** One button: it opens the box, and then continues. */
export function InviteGiftFooter({ step, shown, onPress }: Props) {
  const { t } = useTranslation();
  return (
    <ScreenFooter style={styles.footer}>
      <CrossFade content={shown} fades={() => true} ms={duration.fast}>
        {(leadsOn) =>
          leadsOn ? (
            <KeyButton
              label={step ? t(`starterKit.item.${step}.do`) : t('invite.gift.toMap')}
              icon={step ? 'play' : 'map'}
              onPress={onPress}
            />
          ) : (
            <KeyButton label={t('invite.gift.open')} icon="gift" onPress={onPress} />
          )
        }
      </CrossFade>
    </ScreenFooter>
  );
}

const styles = StyleSheet.create({ footer: { paddingHorizontal: momentScreen.gutter } });
