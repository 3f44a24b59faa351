import { router } from 'expo-router';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import type { InviteGift } from '@/contract/invites';
import { soundUiTick } from '@/foundation/sounds';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { kitItemAction, kitItemTextId, kitNextItem } from '@/guidance/starterKit';
import { FindHeadline } from '@/reveal/FindHeadline';
import { ScreenFlash } from '@/reveal/ScreenFlash';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { lookAloneColors } from '@/scanner/levelLook';
import { eventScreen } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { BoxKey } from '../boxes/BoxFooter';
import { InviteGiftDevice, InviteGiftWords, useInviteGiftScene } from './InviteGiftDevice';
import { noteInviteGiftBoxShown } from './openInviteActions';
import { useInviteGiftBox } from './useInviteGiftBox';

/** The gift of an invite in its box. Returns to the map if there is none. */
export function InviteGiftScreen() {
  const { gift: next, markShown } = useInviteGiftBox();
  const [gift] = useState(next);
  useEffect(() => {
    noteInviteGiftBoxShown(true);
    return () => noteInviteGiftBoxShown(false);
  }, []);
  if (!gift) return <DismissToMap />;
  return (
    <Box
      gift={gift}
      onOpen={() => {
        if (next?.id === gift.id) markShown();
      }}
    />
  );
}

/** New players continue with the next of their first goals. */
function useNextStep({ role }: InviteGift) {
  const kit = useStarterKitStore((state) => state.kit);
  const item = role === 'friend' && kit?.status === 'open' ? kitNextItem(kit) : null;
  return item && kitItemTextId(item);
}

function Box({ gift, onOpen }: { gift: InviteGift; onOpen: () => void }) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const { phase, seen, finish, ...scene } = useInviteGiftScene();
  const open = () => {
    scene.open();
    onOpen();
  };
  const tap = useTapToFinish(finish, phase === 'opening');
  const step = useNextStep(gift);
  const { look = null, role, fromName } = gift;
  const inks = useMemo(() => {
    // A frame or sticker does not define colours for the scanner's body.
    const body = look?.place === 'body' ? lookAloneColors(look).body : null;
    return { flash: body?.face ?? colors.text, ribbon: body?.seamStops?.[0] ?? colors.text };
  }, [look]);

  const left = useRef(false);
  const leaveFor = (tab: '/' | '/collection') => {
    left.current = true;
    router.dismissTo(tab);
  };
  const goOn = () => {
    soundUiTick();
    const action = step && kitItemAction(step);
    if (action === 'pouch') router.navigate('/pouch');
    else leaveFor(action === 'album' ? '/collection' : '/');
  };
  const press = (go: () => void) => {
    if (phase === 'closed') open();
    else if (phase === 'opening') finish();
    else if (!left.current) go();
  };
  useScreenBackKey(() => press(() => leaveFor('/')));

  const title = role === 'host' ? 'hostTitle' : 'title';
  const next = step
    ? ({ label: t(`starterKit.item.${step}.do`), icon: 'play' } as const)
    : ({ label: t('invite.gift.toMap'), icon: 'map' } as const);
  return (
    <Screen>
      <AutoScrollView
        {...tap}
        style={styles.body}
        barPx={top}
        contentContainerStyle={[styles.content, { paddingTop: top + eventScreen.top }]}
      >
        <FindHeadline
          text={t(`invite.gift.${title}`, { name: fromName || t('invite.nameFallback') })}
          state={phase === 'closed' ? 'playing' : 'finished'}
          lines={2}
        />
        <View style={styles.middle}>
          <InviteGiftDevice
            look={look}
            phase={phase}
            lookOn={seen.look}
            inks={inks}
            onOpen={open}
          />
          <InviteGiftWords
            gift={gift}
            shown={seen.words}
            state={phase === 'open' ? 'finished' : 'playing'}
          />
        </View>
      </AutoScrollView>
      <ScreenFooter style={styles.footer}>
        <BoxKey
          open={{ label: t('invite.gift.open'), icon: 'gift' }}
          next={seen.words ? next : null}
          onPress={() => press(goOn)}
        />
      </ScreenFooter>
      {phase === 'opening' && seen.look && <ScreenFlash ink={inks.flash} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: {
    flexGrow: 1,
    paddingHorizontal: eventScreen.gutter,
    paddingBottom: eventScreen.minFooterGap,
  },
  middle: { flexGrow: 1, justifyContent: 'center' },
  footer: { paddingHorizontal: eventScreen.gutter },
});
