import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StarterKit } from '@/contract/guidance';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { StarterKitSheet } from '@/guidance/StarterKitSheet';
import { closeHudSheet, useHudSheet } from '@/map/hud/hudSheetStore';
import { GuestPlate, KitPlate } from '@/map/hud/MapKitSlot';
import { LevelSquare } from '@/scanner/LevelSquare';
import { type LoginRetry, openLoginWall } from '@/session/loginWall';
import { LoginWallHost } from '@/signIn/LoginWallHost';
import { mapHudHeight, screenGutter } from '@/tokens/layout';
import { Case } from '../Case';
import { chainScreens } from '../cases/chainScreens';
import { devKit } from '../cases/kitCases';
import { devNewbieKit, devNewbieOverride, isDevNewbieKitSheetCase } from '../cases/newbieCases';
import { devScanner } from '../cases/scannerCase';
import { Caption, ShowcasePage } from '../ShowcasePage';

type Row = { title: string; view: 'kit' | 'guest'; kit: StarterKit; capsule: boolean };

const rows: Row[] = [
  { title: 'Набор 1/6', view: 'kit', kit: devKit(1), capsule: false },
  { title: 'Набор 3/6', view: 'kit', kit: devKit(3), capsule: false },
  { title: 'Набор 3/6 + «Итог прогулки»', view: 'kit', kit: devKit(3), capsule: true },
  { title: 'Набор 4/5 (без камня)', view: 'kit', kit: devKit(4, true), capsule: false },
  { title: 'Гость после демо', view: 'guest', kit: devKit(6), capsule: false },
  { title: 'Гость после демо + «Итог прогулки»', view: 'guest', kit: devKit(6), capsule: true },
];

const wall = (action: string): LoginRetry => ({ action, params: {} });
const walls: [title: string, retry: LoginRetry | null][] = [
  ['Стена · скан', wall('scanPoint')],
  ['Стена · камень', wall('openStone')],
  ['Стена · без действия (профиль)', null],
];

const nothing = () => {};

/** The plate as on the map, next to the level. */
const KitRow = ({ title, view, kit, capsule, onTouch }: Row & { onTouch: () => void }) => (
  <>
    <Caption text={title} />
    <View
      style={styles.row}
      onStartShouldSetResponderCapture={() => {
        onTouch();
        return false;
      }}
    >
      <LevelSquare size="map" scanner={devScanner()} accessibilityLabel={title} />
      {view === 'guest' ? (
        <GuestPlate top={0} cells={kit.items.length} canFinish={capsule} />
      ) : (
        <KitPlate top={0} kit={kit} canFinish={capsule} />
      )}
    </View>
  </>
);

/** The plate of the first goals in all its states, with its sheet. */
export function DevStarterKitShowcase() {
  const router = useRouter();
  const { newbieCase } = useLocalSearchParams<{ newbieCase?: string }>();
  const [sheet, setSheet] = useState<StarterKit | null>(() =>
    isDevNewbieKitSheetCase(newbieCase) ? devNewbieKit() : null,
  );
  // All plates open the same sheet, as there is only one on the map.
  const [touched, setTouched] = useState(devKit(1));
  const isPlateOpen = useHudSheet(({ open }) => open === 'kit');
  const shown = isPlateOpen ? touched : sheet;
  const close = () => {
    closeHudSheet();
    setSheet(null);
  };
  const secondary = (title: string, onPress: () => void) => (
    <KeyButton key={title} variant="secondary" label={title} onPress={onPress} />
  );
  return (
    <Case me={{ newbieWeek: devNewbieOverride(newbieCase)?.week ?? null }}>
      <ShowcasePage
        title="НАБОР НОВИЧКА · DEV"
        about="Плашки ряда 1 на одних координатах. Касание плашки набора — лист набора, гостя — лист стены."
      >
        {rows.map((row) => (
          <KitRow key={row.title} {...row} onTouch={() => setTouched(row.kit)} />
        ))}

        <Caption text="Клавиши: обычная и с замком (гость после демо)" />
        <KeyButton caps icon="scan" label="СКАНИРОВАТЬ" onPress={nothing} />
        <KeyButton caps icon="lock-closed" label="СКАНИРОВАТЬ" onPress={nothing} />
        <KeyButton mciIcon="diamond-stone" label="Расчистить" onPress={nothing} />
        <KeyButton icon="lock-closed" label="Расчистить" onPress={nothing} />

        {secondary('Лист набора · 3/6', () => setSheet(devKit(3)))}
        {secondary('Лист набора · 4/5', () => setSheet(devKit(4, true)))}
        {walls.map(([title, retry]) => secondary(title, () => openLoginWall(retry)))}
        {chainScreens.map(([title, address]) => secondary(title, () => router.push(address)))}

        {shown && <StarterKitSheet visible kit={shown} onDo={close} onClose={close} />}
        <LoginWallHost />
      </ShowcasePage>
    </Case>
  );
}

const styles = StyleSheet.create({
  row: { height: mapHudHeight, marginHorizontal: -screenGutter, paddingHorizontal: screenGutter },
});
