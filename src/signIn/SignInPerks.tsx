import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { useLooks } from '@/scanner/looksQuery';
import { fit, mapDock, radius, space, summaryCellSide, summaryRowHeight } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen, guestAsks } from '@/tokens/screens';

type SignInPerksProps = { trade?: boolean; shiny?: boolean };

/** What signing in gives. The block keeps the height of a full list. */
export function SignInPerks({ trade = false, shiny = false }: SignInPerksProps) {
  const { t } = useTranslation();
  const gift = useLooks().data?.looks.find(
    ({ condition }) => condition.kind === 'gift' && condition.giftId === 'signIn',
  );
  const giftText = () => {
    if (shiny) return t('softAsk.signin.perk.giftShiny');
    return gift
      ? t('softAsk.signin.perk.gift', { name: gift.name })
      : t('softAsk.signin.perk.giftLook');
  };
  const glyph = (name: IconName) => <Icon name={name} size={mapDock.icon} color={colors.text} />;
  const row = (text: string, figure: ReactNode) => (
    <View style={styles.row}>
      <View style={styles.cell}>{figure}</View>
      <FitText
        style={styles.text}
        slotStyle={styles.slot}
        minScale={fit.minScale.text}
        maxLines={2}
      >
        {text}
      </FitText>
    </View>
  );
  return (
    <View style={styles.block}>
      {row(t('softAsk.signin.perk.move'), glyph('phone-portrait-outline'))}
      {trade && row(t('softAsk.signin.perk.trade'), glyph('gift-outline'))}
      {row(
        giftText(),
        <>
          {gift ? (
            <LevelSquare size="plate" scanner={null} look={lookAloneColors(gift)} />
          ) : (
            glyph('color-palette-outline')
          )}
          {shiny && <ShinySeal />}
        </>,
      )}
    </View>
  );
}

function ShinySeal() {
  return (
    <View style={styles.seal}>
      <Icon name="sparkles" size={seal.icon} color={colors.onConfirmed} />
    </View>
  );
}

const seal = { side: space.lg, icon: space.sm + 2 };

const styles = StyleSheet.create({
  block: {
    height: guestAsks.perkSlots * summaryRowHeight + (guestAsks.perkSlots - 1) * space.sm,
    gap: space.sm,
  },
  row: {
    height: summaryRowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: findScreen.row.padX,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  cell: {
    width: summaryCellSide,
    height: summaryCellSide,
    alignItems: 'center',
    justifyContent: 'center',
  },
  slot: { flex: 1 },
  text: { ...type.subtitle, color: colors.text },
  seal: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: seal.side,
    height: seal.side,
    borderRadius: radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.confirmedInk,
  },
});
