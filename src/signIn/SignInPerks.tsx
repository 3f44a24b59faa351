import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { useLooks } from '@/scanner/looksQuery';
import { defaultIconSize, radius, space, summaryRowHeight } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { guestAsks } from '@/tokens/screens';
import { PerkRow } from './PerkRow';

type SignInPerksProps = { trade?: boolean; shiny?: boolean };

/** The advantages of signing in. Always as high as the full list. */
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
  const glyph = (name: IconName) => <Icon name={name} size={defaultIconSize} color={colors.text} />;
  return (
    <View style={styles.block}>
      <SharedFontSize>
        <PerkRow text={t('softAsk.signin.perk.move')} figure={glyph('phone-portrait-outline')} />
        {trade && <PerkRow text={t('softAsk.signin.perk.trade')} figure={glyph('gift-outline')} />}
        <PerkRow
          text={giftText()}
          figure={
            <>
              {gift ? (
                <LevelSquare size="plate" scanner={null} look={lookAloneColors(gift)} />
              ) : (
                glyph('color-palette-outline')
              )}
              {shiny && <ShinySeal />}
            </>
          }
        />
      </SharedFontSize>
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
