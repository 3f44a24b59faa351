import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWalkStore } from '@/api/stores/walkStore';
import type { StarterKit } from '@/contract/guidance';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { StarterKitSheet } from '@/guidance/StarterKitSheet';
import { MapKitSlot } from '@/map/hud/MapKitSlot';
import { LevelSquare } from '@/scanner/LevelSquare';
import { type LoginRetry, openLoginWall } from '@/session/loginWall';
import { LoginWallHost } from '@/signIn/LoginWallHost';
import { mapHudHeight, screenGutter } from '@/tokens/layout';
import { Case, type CaseState } from '../Case';
import { chainScreens } from '../cases/chainScreens';
import { devKit } from '../cases/kitCases';
import { caseMe } from '../cases/meCase';
import { devNewbieKit, devNewbieOverride, isDevNewbieKitSheetCase } from '../cases/newbieCases';
import { devScanner } from '../cases/scannerCase';
import { Caption, ShowcasePage } from '../ShowcasePage';

type Row = { title: string; kit: StarterKit; isGuest?: boolean; canFinish?: boolean };

const firstRow: Row = { title: 'Набор 1/6', kit: devKit(1) };
const rows: Row[] = [
  firstRow,
  { title: 'Набор 3/6', kit: devKit(3) },
  { title: 'Набор 3/6 + «Итог прогулки»', kit: devKit(3), canFinish: true },
  { title: 'Набор 4/5 (без камня)', kit: devKit(4, true) },
  { title: 'Гость после демо', kit: devKit(6), isGuest: true },
  { title: 'Гость после демо + «Итог прогулки»', kit: devKit(6), isGuest: true, canFinish: true },
];

const wall = (action: string): LoginRetry => ({ action, params: {} });
const walls: [title: string, retry: LoginRetry | null][] = [
  ['Стена · скан', wall('scanPoint')],
  ['Стена · камень', wall('openStone')],
  ['Стена · без действия (профиль)', null],
];

const nothing = () => {};

/** Whose plate it is: all of it is read from what the server says of the player. */
const player = ({ kit, isGuest, canFinish = false }: Row, newbieCase?: string): CaseState => ({
  player: isGuest ? 'guest' : 'account',
  me: {
    user: { ...caseMe().user, guest: isGuest === true, guestDemoEnded: isGuest === true },
    starterKit: kit,
    newbieWeek: devNewbieOverride(newbieCase)?.week ?? null,
  },
  prepare: () => useWalkStore.getState().applyWalkState({ current: { canFinish }, summary: null }),
});

/** The plate of the first goals, and all that belongs to it. */
export function DevStarterKitShowcase() {
  const router = useRouter();
  const { newbieCase } = useLocalSearchParams<{ newbieCase?: string }>();
  const [row, setRow] = useState(firstRow);
  const [sheet, setSheet] = useState<StarterKit | null>(() =>
    isDevNewbieKitSheetCase(newbieCase) ? devNewbieKit() : null,
  );
  const secondary = (title: string, onPress: () => void) => (
    <KeyButton key={title} variant="secondary" label={title} onPress={onPress} />
  );
  return (
    <Case {...player(row, newbieCase)} key={row.title}>
      <ShowcasePage
        title="НАБОР НОВИЧКА · DEV"
        about="Плашки ряда 1 на одних координатах. Касание плашки набора — лист набора, гостя — лист стены."
      >
        <View style={styles.row}>
          <LevelSquare size="map" scanner={devScanner()} accessibilityLabel={row.title} />
          <MapKitSlot
            top={0}
            view={row.isGuest ? 'guest' : 'kit'}
            hold={false}
            onNearestPoint={nothing}
          />
        </View>
        {rows.map((each) => secondary(each.title, () => setRow(each)))}

        <Caption text="Клавиши: обычная и с замком (гость после демо)" />
        <KeyButton caps icon="scan" label="СКАНИРОВАТЬ" onPress={nothing} />
        <KeyButton caps icon="lock-closed" label="СКАНИРОВАТЬ" onPress={nothing} />
        <KeyButton mciIcon="diamond-stone" label="Расчистить" onPress={nothing} />
        <KeyButton icon="lock-closed" label="Расчистить" onPress={nothing} />

        {secondary('Лист набора · 3/6', () => setSheet(devKit(3)))}
        {secondary('Лист набора · 4/5', () => setSheet(devKit(4, true)))}
        {walls.map(([title, retry]) => secondary(title, () => openLoginWall(retry)))}
        {chainScreens.map(([title, address]) => secondary(title, () => router.push(address)))}

        {sheet && (
          <StarterKitSheet visible kit={sheet} onDo={nothing} onClose={() => setSheet(null)} />
        )}
        <LoginWallHost />
      </ShowcasePage>
    </Case>
  );
}

const styles = StyleSheet.create({
  row: { height: mapHudHeight, marginHorizontal: -screenGutter, paddingHorizontal: screenGutter },
});
