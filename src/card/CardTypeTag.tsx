import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { KIND_GLOSSARY } from '@/cards/CardTypeBar';
import { useGlossary } from '@/foundation/glossaryStore';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Press } from '@/foundation/ui/Press';
import { fit, radius, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import type { CardTag } from './cardFrame';

type Look = { icon: IconName; ink: string; pill: object };

const { height, padX, icon: iconSize, iconGap } = cardScreen.typeChip;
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

export const CardTypeTag = memo(function CardTypeTag({ tag }: { tag: CardTag }) {
  const { t } = useTranslation();
  const { kind, label, glossaryKind } = tag;
  const { icon, ink, pill } = looks[kind];
  const content = (
    <View style={[styles.pill, pill]}>
      <Icon name={icon} size={iconSize} color={ink} />
      <FitText
        style={[styles.label, { color: ink }]}
        slotStyle={styles.labelSlot}
        minScale={fit.minScale.text}
      >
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
      drawnHeight={height}
      style={styles.place}
      onPress={() => useGlossary.getState().open(KIND_GLOSSARY[glossaryKind])}
    >
      {content}
    </Press>
  );
});

export const CardTypeTagSkeleton = () => <View style={styles.skeleton} />;

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-start', maxWidth: '100%' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: iconGap,
    height,
    paddingHorizontal: padX,
    borderRadius: radius.pill,
  },
  label: type.tag,
  labelSlot: { flexShrink: 1 },
  skeleton: {
    width: cardScreen.typeChip.skeletonWidth,
    height,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
});
