import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { StarterKit, StarterKitItem } from '@/contract/guidance';
import { useAnnouncement } from '@/foundation/announce';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { type SheetScrollGuard, useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { duration, keySlot, screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { starterKit } from '@/tokens/screens';
import { CountedTitle } from './CountedTitle';
import { KitTileGrid } from './KitTileGrid';
import { NewbieWeekStrip } from './NewbieWeekStrip';
import { defaultKitSelection, kitCounter, kitItemTextId } from './starterKit';
import { useShownNewbieWeek } from './useShownNewbieWeek';

type ItemId = StarterKitItem['id'];

type Props = {
  visible: boolean;
  kit: StarterKit;
  /** Called after the player has pressed the button of a goal and the sheet has closed. */
  onDo: (id: ItemId) => void;
  /** Called when the player closes the sheet, with that button or in another way. */
  onClose: () => void;
};

/** The first goals, each with a hint and a button that opens the right screen. */
export function StarterKitSheet({ visible, kit, onDo, onClose }: Props) {
  const { t } = useTranslation();
  const chosen = useRef<ItemId | null>(null);
  const scrollGuard = useSheetScrollGuard();
  return (
    <SheetModal
      visible={visible}
      title={t('starterKit.sheet.title')}
      ownTitle
      logName="starter-kit"
      scrollGuard={scrollGuard}
      onDismiss={() => {
        const id = chosen.current;
        chosen.current = null;
        onClose();
        if (id !== null) onDo(id);
      }}
    >
      {(close) => (
        <Goals
          kit={kit}
          scrollGuard={scrollGuard}
          onDo={(id) => {
            chosen.current = id;
            close();
          }}
        />
      )}
    </SheetModal>
  );
}

type GoalsProps = Pick<Props, 'kit' | 'onDo'> & { scrollGuard: SheetScrollGuard };

/** On a small screen the goals scroll, and the button of the selected goal stays visible. */
function Goals({ kit, scrollGuard, onDo }: GoalsProps) {
  const { t } = useTranslation();
  const week = useShownNewbieWeek();
  const width = useWindowDimensions().width - 2 * screenGutter;
  const [picked, setPicked] = useState<ItemId | null>(null);
  // If the selected goal is completed while the sheet is open, the next one is selected.
  const isOpen = kit.items.some(({ id, done }) => id === picked && !done);
  const selectedId = isOpen ? picked : defaultKitSelection(kit);
  const selected = kit.items.find(({ id }) => id === selectedId);
  const step = selected && kitItemTextId(selected);
  return (
    <>
      <FadingScroll
        {...scrollGuard.scrollProps}
        ground={colors.surface}
        frameStyle={styles.scroll}
        contentContainerStyle={styles.goals}
      >
        <CountedTitle title={t('starterKit.sheet.title')} counter={kitCounter(kit)} />
        <KitTileGrid items={kit.items} width={width} selectedId={selectedId} onSelect={setPicked} />
        {week && <NewbieWeekStrip week={week} width={width} footer="status" />}
      </FadingScroll>
      <Hint text={step ? t(`starterKit.item.${step}.hint`) : ''} />
      <View style={styles.key}>
        {selected && step && (
          <KeyButton
            label={t(`starterKit.item.${step}.do`)}
            icon="play"
            onPress={() => onDo(selected.id)}
          />
        )}
      </View>
    </>
  );
}

/** Has a fixed height, so that the content below does not move. */
function Hint({ text }: { text: string }) {
  useAnnouncement(text);
  const minHeight = starterKit.hintLines * lineHeight.body * useFontScale();
  return (
    <FadeIn key={text} ms={duration.fast} style={[styles.hintPlace, { minHeight }]}>
      <Text style={styles.hint} numberOfLines={starterKit.hintLines}>
        {text}
      </Text>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  goals: { gap: space.lg },
  hintPlace: { marginVertical: space.lg },
  hint: { ...type.body, color: colors.textBody },
  key: { minHeight: keySlot },
});
