import { type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { useToastStore } from '@/foundation/toastStore';
import { ConfirmDialog } from '@/foundation/ui/ConfirmDialog';
import { KeyButton, type KeyButtonProps } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

const states: Record<string, Partial<KeyButtonProps>> = {
  rest: { icon: 'scan' },
  destructive: { destructive: true },
  disabled: { disabled: true },
  waiting: { waiting: true },
  held: { held: true },
  spinner: { spinner: true },
  busy: { busy: true },
};

const lines = Array.from({ length: 40 }, (_, index) => `Line ${index + 1}`);
const longToast =
  'Something went wrong, and it takes quite a few words to say what, what became of it, and how to go on from here. '.repeat(
    2,
  );
const longMessage = 'What is asked may need many words. '.repeat(40);

type Open = 'dialog' | 'longDialog' | 'sheet' | 'toast' | null;

/** Buttons, dialogs, sheets and toasts to try out. A line below them lists the events. */
function Kit({ first = null }: { first?: Open }) {
  const [open, setOpen] = useState(first);
  const [heard, setHeard] = useState<string[]>([]);
  const hear = (what: string) => setHeard((before) => [...before, what]);
  const end = (what: string) => {
    setOpen(null);
    hear(what);
  };
  const { show } = useToastStore.getState();
  useEffect(() => {
    if (open === 'toast') useToastStore.getState().show(longToast, 'fault');
  }, [open]);

  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Row>
          <Key label="Press" onPress={() => hear('press')} />
          <Key label="Small" variant="secondary" onPress={() => hear('small')} />
        </Row>
        <Row>
          <Key label="Open dialog" onPress={() => setOpen('dialog')} />
          <Key label="Open long" onPress={() => setOpen('longDialog')} />
          <Key label="Open sheet" onPress={() => setOpen('sheet')} />
        </Row>
        <Row>
          <Key label="Toast" onPress={() => show('Only to be read')} />
          <Key
            label="Fault"
            onPress={() =>
              show('Something went wrong, and it takes two lines to say what', 'fault')
            }
          />
          <Key
            label="Offer"
            onPress={() =>
              show('Tap to open it', 'plain', { icon: 'gift', onPress: () => hear('offer') })
            }
          />
        </Row>
        <Text testID="heard" style={styles.heard}>
          {heard.join(' ')}
        </Text>
        {Object.entries(states).map(([name, props]) => (
          <Row key={name}>
            <Key label={name} onPress={() => hear(name)} {...props} />
            <Key label={name} variant="secondary" onPress={() => hear(name)} {...props} />
          </Row>
        ))}
      </ScrollView>
      <ConfirmDialog
        visible={open === 'dialog' || open === 'longDialog'}
        title="Really?"
        message={open === 'longDialog' ? longMessage : 'It cannot be undone.'}
        confirmLabel="Delete permanently"
        destructive
        onConfirm={() => end('confirm')}
        onCancel={() => end('cancel')}
      />
      <SheetWithList visible={open === 'sheet'} onDismiss={() => end('dismiss')} />
      <ToastHost />
    </View>
  );
}

function SheetWithList(props: { visible: boolean; onDismiss: () => void }) {
  const scrollGuard = useSheetScrollGuard();
  return (
    <SheetModal {...props} title="Lines" logName="kit" scrollGuard={scrollGuard}>
      {(close) => (
        <>
          <FlatList
            {...scrollGuard.scrollProps}
            style={styles.list}
            data={lines}
            renderItem={({ item }) => <Text style={styles.line}>{item}</Text>}
          />
          <KeyButton label="Close sheet" onPress={close} />
        </>
      )}
    </SheetModal>
  );
}

const Key = (props: KeyButtonProps) => <KeyButton {...props} style={styles.key} />;
const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/** The components of `src/foundation/ui`. */
export const kit: Record<string, ReactElement> = {
  keys: <Kit />,
  dialog: <Kit first="dialog" />,
  longDialog: <Kit first="longDialog" />,
  sheet: <Kit first="sheet" />,
  toast: <Kit first="toast" />,
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  content: { padding: space.lg, gap: space.md },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.md },
  key: { flex: 1 },
  heard: { ...type.body, color: colors.textBody },
  list: { flexGrow: 0, flexShrink: 1, marginBottom: space.lg },
  line: { ...type.body, color: colors.textBody, paddingVertical: space.sm },
});
