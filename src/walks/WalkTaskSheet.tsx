import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { WalkTask } from '@/contract/walks';
import { useAnnouncement } from '@/foundation/announce';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { XpBar } from '@/scanner/XpBar';
import { space, walkTaskSheet } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { WalkTaskDisc } from './WalkTaskDisc';
import { WalkTaskName } from './WalkTaskName';
import { walkTaskCounter, walkTaskFraction, walkTaskWords } from './walkTaskTexts';

type Props = {
  visible: boolean;
  task: WalkTask;
  swapping: boolean;
  /** Replacing the task has failed. */
  failed: boolean;
  offline: boolean;
  onReplace: () => void;
  onClose: () => void;
};

const { disc, icon, sentenceLines } = walkTaskSheet;
const titleFit = { lines: 2 };

/** The full text of the walk task, with a button to replace it. */
export function WalkTaskSheet({ visible, onClose, ...props }: Props) {
  const { t } = useTranslation();
  return (
    <SheetModal
      visible={visible}
      title={t('walkTask.sheet.title')}
      ownTitle
      logName="walk-task"
      onDismiss={onClose}
    >
      {(close) => (
        <>
          <TaskWords {...props} />
          <TaskKeys {...props} onClose={close} />
        </>
      )}
    </SheetModal>
  );
}

type WordsProps = Pick<Props, 'task' | 'swapping' | 'failed'>;

function TaskWords({ task, swapping, failed }: WordsProps) {
  const { t, i18n } = useTranslation();
  const lang = i18n.language;
  const scale = useFontScale();
  const line = type.body.lineHeight * scale;
  const title = t('walkTask.sheet.title');
  const failure = failed ? t('walkTask.replaceFailed') : null;
  useAnnouncement(failure);

  /** For a task that this app version does not know, the title is enough. */
  const sentenceOf = (shown: WalkTask) => {
    const words = walkTaskWords(t, shown, lang);
    return words === title ? '' : words;
  };

  /** Cross-fade when the task is replaced, but not when only its progress changes. */
  const fading = (draw: (shown: WalkTask, leaving: boolean) => ReactNode) => (
    <CrossFade content={task} fades={(before, now) => swapping && before.id !== now.id}>
      {draw}
    </CrossFade>
  );
  return (
    <>
      <View style={styles.head}>
        {fading((shown) => (
          <WalkTaskDisc task={shown} size={disc} icon={icon} />
        ))}
        <Heading style={styles.title} slotStyle={styles.grow} fit={titleFit}>
          {title}
        </Heading>
        {fading((shown) => (
          <TickText value={walkTaskCounter(shown, lang)} style={styles.counter} numberOfLines={1} />
        ))}
      </View>
      {fading((shown, leaving) => (
        <>
          <View style={[styles.words, { minHeight: sentenceLines * line }]}>
            {failure && !leaving ? (
              <>
                <View style={styles.line}>
                  {shown.done ? (
                    <FitText style={styles.sentence} slotStyle={styles.grow}>
                      {t('walkTask.done')}
                    </FitText>
                  ) : (
                    <WalkTaskName task={shown} style={styles.sentence} />
                  )}
                </View>
                <FitText style={styles.failure}>{failure}</FitText>
              </>
            ) : (
              <FitWrapText style={styles.sentence} lines={sentenceLines}>
                {shown.done ? t('walkTask.done') : sentenceOf(shown)}
              </FitWrapText>
            )}
          </View>
          <View style={styles.bar}>
            <XpBar progress={walkTaskFraction(shown)} level={0} />
          </View>
        </>
      ))}
    </>
  );
}

function TaskKeys(props: Omit<Props, 'visible' | 'failed'>) {
  const { t } = useTranslation();
  const { task, swapping, offline, onReplace, onClose } = props;
  return (
    <View style={styles.keys}>
      {task.done ? (
        <View style={styles.grow} />
      ) : (
        <KeyButton
          variant="secondary"
          style={styles.grow}
          label={t(offline ? 'walkTask.replaceOffline' : 'walkTask.replace')}
          disabled={offline}
          waiting={swapping}
          onPress={onReplace}
        />
      )}
      <KeyButton
        variant="secondary"
        style={styles.grow}
        label={t('walkTask.close')}
        onPress={onClose}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: disc, flexDirection: 'row', alignItems: 'center', gap: space.md },
  grow: { flex: 1 },
  title: { ...type.title, color: colors.text },
  counter: { ...type.counterLg, color: colors.text, textAlign: 'right' },
  words: { marginTop: space.md },
  line: { flexDirection: 'row' },
  sentence: { ...type.body, color: colors.text },
  failure: { ...type.body, color: colors.textMuted },
  bar: { marginTop: space.md },
  keys: { flexDirection: 'row', gap: space.sm, marginTop: space.lg },
});
