import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/foundation/ui/IconButton';
import { screenGutter, space } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import { CardTypeTag, CardTypeTagSkeleton } from './CardTypeTag';
import type { CardScreenState } from './cardFrame';
import { SkeletonCrossfade } from './SkeletonCrossfade';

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
        <IconButton icon="arrow-back" label={t('common.back')} onPress={onBack} />
        <View style={styles.tag}>
          {state.kind === 'loading' && <CardTypeTagSkeleton />}
          {frame && (
            <SkeletonCrossfade animate={animate} placeholder={<CardTypeTagSkeleton />}>
              <CardTypeTag tag={frame.tag} />
            </SkeletonCrossfade>
          )}
        </View>
        <View style={styles.share}>
          {frame?.share && (
            <IconButton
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
