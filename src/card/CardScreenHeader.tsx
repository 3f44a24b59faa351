import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { RoundKey } from '@/foundation/ui/RoundKey';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import { CardTypeTag, CardTypeTagSkeleton } from './CardTypeTag';
import { Crossfade } from './Crossfade';
import type { CardScreenState } from './cardFrame';

type Props = {
  state: CardScreenState;
  safeTop: number;
  /** True if the card had to be loaded. */
  animate: boolean;
  onBack: () => void;
  onShare: () => void;
  shareBusy?: boolean;
};

export const CardScreenHeader = memo(function CardScreenHeader(props: Props) {
  const { state, safeTop, animate, onBack, onShare, shareBusy = false } = props;
  const { t } = useTranslation();
  const frame = state.kind === 'ready' ? state.frame : null;
  return (
    <View style={[styles.bar, { paddingTop: safeTop + cardScreen.bar.top }]}>
      <View style={styles.row}>
        <RoundKey icon="arrow-back" label={t('common.back')} onPress={onBack} />
        <View style={styles.tag}>
          {state.kind === 'loading' && <CardTypeTagSkeleton />}
          {frame && (
            <Crossfade animate={animate} placeholder={<CardTypeTagSkeleton />}>
              <CardTypeTag tag={frame.tag} />
            </Crossfade>
          )}
        </View>
        <View style={styles.share}>
          {frame?.share && (
            <RoundKey
              icon="share-social-outline"
              label={t(shareBusy ? 'share.button.preparing' : 'celebrate.find.share')}
              busy={shareBusy}
              onPress={onShare}
            />
          )}
        </View>
      </View>
    </View>
  );
});

const { height, bottomGap } = cardScreen.bar;

const styles = StyleSheet.create({
  bar: { paddingHorizontal: screenGutter, paddingBottom: bottomGap, backgroundColor: colors.bg },
  row: { flexDirection: 'row', alignItems: 'center', height, gap: space.sm },
  tag: { flex: 1 },
  share: { width: height, height },
});
