import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { KIND_GLOSSARY } from '@/cards/CardTypeBar';
import { useGlossary } from '@/foundation/glossaryStore';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { IconButton } from '@/foundation/ui/IconButton';
import type { IconName } from '@/foundation/ui/iconNames';
import { Press } from '@/foundation/ui/Press';
import { radius, screenGutter, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import { CardStateFade } from './CardStateFade';
import type { CardScreenState, CardTag } from './cardFrame';

type Props = {
  state: CardScreenState;
  safeTop: number;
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
          <CardStateFade state={state} animate={animate}>
            {(shown) => {
              if (shown.kind === 'loading') return <View style={styles.skeleton} />;
              return shown.kind === 'ready' && <CardTypeTag tag={shown.frame.tag} />;
            }}
          </CardStateFade>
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

type Look = { icon: IconName; ink: string; pill: object };

const { typeChip } = cardScreen;
const plain = { ink: colors.textMuted, pill: { backgroundColor: colors.surface } };

const looks: Record<CardTag['kind'], Look> = {
  confirmed: {
    icon: 'checkmark-circle',
    ink: colors.onConfirmed,
    pill: { backgroundColor: colors.confirmedInk },
  },
  inferred: {
    icon: 'git-network-outline',
    ink: colors.inferredInk,
    pill: { borderWidth: stroke.base, borderColor: colors.inferredInk },
  },
  stratum: { icon: 'layers-outline', ...plain },
  place: { icon: 'location-outline', ...plain },
};

const CardTypeTag = memo(function CardTypeTag({ tag }: { tag: CardTag }) {
  const { t } = useTranslation();
  const { kind, label, glossaryKind } = tag;
  const { icon, ink, pill } = looks[kind];
  const content = (
    <View style={[styles.pill, pill]}>
      <Icon name={icon} size={typeChip.icon} color={ink} />
      <FitText style={[styles.label, { color: ink }]} slotStyle={styles.labelSlot}>
        {label}
      </FitText>
    </View>
  );
  if (!glossaryKind) {
    return (
      <View accessible aria-label={label} style={styles.place}>
        {content}
      </View>
    );
  }
  return (
    <Press
      label={t('glossary.a11yOpen', { term: label })}
      drawnHeight={typeChip.height}
      style={styles.place}
      onPress={() => useGlossary.getState().open(KIND_GLOSSARY[glossaryKind])}
    >
      {content}
    </Press>
  );
});

const styles = StyleSheet.create({
  bar: { paddingHorizontal: screenGutter, paddingBottom: bottomGap, backgroundColor: colors.bg },
  row: { flexDirection: 'row', alignItems: 'center', height, gap: space.sm },
  tag: { flex: 1 },
  share: { width: height, height },
  place: { alignSelf: 'flex-start', maxWidth: '100%' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: typeChip.iconGap,
    height: typeChip.height,
    paddingHorizontal: typeChip.padX,
    borderRadius: radius.pill,
  },
  label: type.tag,
  labelSlot: { flexShrink: 1 },
  skeleton: {
    width: typeChip.skeletonWidth,
    height: typeChip.height,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
});
