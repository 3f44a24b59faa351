import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { StarterKitItemId } from '@/contract/guidance';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { findBottomInset } from '@/tokens/dock';
import { duration } from '@/tokens/layout';
import { findScreen } from '@/tokens/screens';

type Props = {
  /** Of the first goals, for a new player. */
  step: StarterKitItemId | null;
  /** The gift has been seen: the key leads on. */
  shown: boolean;
  onPress: () => void;
};

/** Opens the box, and then leads on. */
export function InviteGiftFooter({ step, shown, onPress }: Props) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: findBottomInset(bottom) }]}>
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
    </View>
  );
}

const styles = StyleSheet.create({ footer: { paddingHorizontal: findScreen.gutter } });
