import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, Switch, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMe } from '@/api/meQuery';
import { useScannerState } from '@/api/stores/scannerStore';
import { useDeviceSoundStore } from '@/foundation/deviceSoundStore';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Heading } from '@/foundation/ui/Heading';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import type { AppLang } from '@/i18n/language';
import { useLocaleStore } from '@/i18n/localeStore';
import { ActivityLogPanel } from '@/journal/ActivityLogPanel';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { LevelSquare } from '@/scanner/LevelSquare';
import { useSession } from '@/session/sessionStore';
import { GoogleSignInControls } from '@/signIn/GoogleSignInControls';
import { fit, radius, screenGutter, space, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

const languages: { lang: AppLang; label: string }[] = [
  { lang: 'en', label: 'English' },
  { lang: 'ru', label: 'Русский' },
];

/** Only a browser's switch asks for the knob's colour when it is on; its own would be a dark green. */
const browserThumb = { activeThumbColor: colors.text };

/** The profile tab: who plays, how far the scanner has come, the journal and the settings. */
export function ProfileScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const guest = useSession((session) => session.accountKind === 'guest');
  const sound = useDeviceSoundStore();
  const entries = useActivityLogStore((log) => log.entries.length);
  const openLog = useActivityLogStore((log) => log.setPanelOpen);
  const journal = t('profile.entry.journal');
  const journalCount = t('profile.entry.journalCount', { count: entries });

  return (
    <>
      <ScrollView
        contentContainerStyle={[styles.page, { paddingTop: insets.top + profileScreen.top }]}
        showsVerticalScrollIndicator={false}
      >
        <PlayerHeader />
        <Plate>
          <Pressable
            style={styles.row}
            role="button"
            aria-label={`${journal}, ${journalCount}`}
            onPress={() => openLog(true)}
          >
            <Text style={styles.label}>{journal}</Text>
            <Text style={styles.value}>{journalCount}</Text>
            <Icon name="chevron-forward" size={space.xl} color={colors.textMuted} />
          </Pressable>
        </Plate>
        {guest && (
          <Plate>
            <GoogleSignInControls note={t('profile.account.guestBody')} />
          </Plate>
        )}
        <Heading style={styles.section}>{t('profile.settingsSection')}</Heading>
        <Plate>
          <View style={styles.row}>
            <Text style={styles.label}>{t('profile.language')}</Text>
            <LanguageChoice />
          </View>
          <SwitchRow
            label={t('profile.deviceSound')}
            value={sound.enabled}
            onChange={sound.setEnabled}
          />
        </Plate>
        {!guest && <GoogleSignInControls layout="profile" />}
      </ScrollView>
      <ActivityLogPanel showFab={false} />
    </>
  );
}

function PlayerHeader() {
  const { t } = useTranslation();
  const lang = useLocaleStore((locale) => locale.lang);
  const user = useMe()?.user;
  const scanner = useScannerState();
  // Nobody is called by the fallback for the moment before the name is known.
  const name =
    user && (user.gameName?.[lang] || user.displayName?.trim() || t('profile.hero.nameFallback'));
  const toNext = scanner?.nextLevelXp != null;
  return (
    <View style={styles.header}>
      <LevelSquare size="profile" scanner={scanner} />
      <View style={styles.names}>
        <View role="heading" accessible aria-label={name}>
          <FitWrapText style={styles.name} lines={2} minScale={fit.minScale.text}>
            {name ?? ''}
          </FitWrapText>
        </View>
        {scanner && toNext && (
          <Text style={styles.value}>
            {t('profile.hero.toNext', { level: scanner.level + 1 })} ·{' '}
            {t('profile.hero.xpLeft', { xp: scanner.xpToNext })}
          </Text>
        )}
      </View>
    </View>
  );
}

type SwitchRowProps = { label: string; value: boolean; onChange: (value: boolean) => void };

/** The switch alone is too small for a thumb outdoors, so its words switch too. */
function SwitchRow({ label, value, onChange }: SwitchRowProps) {
  return (
    <View style={styles.row}>
      <Pressable
        style={styles.switchWords}
        accessible={false}
        focusable={false}
        onPress={() => onChange(!value)}
      >
        <Text style={styles.label}>{label}</Text>
      </Pressable>
      <Switch
        aria-label={label}
        value={value}
        onValueChange={onChange}
        trackColor={{ true: colors.action, false: colors.surfaceHigh }}
        thumbColor={colors.text}
        {...browserThumb}
      />
    </View>
  );
}

function LanguageChoice() {
  const { lang: current, setLang } = useLocaleStore();
  return (
    <View style={styles.choices} role="radiogroup">
      {languages.map(({ lang, label }) => (
        <Pressable
          key={lang}
          role="radio"
          aria-checked={lang === current}
          style={[styles.choice, lang === current && styles.chosen]}
          onPress={() => setLang(lang)}
        >
          <Text style={[styles.choiceText, lang === current && styles.chosenText]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const Plate = ({ children }: { children: ReactNode }) => (
  <View style={styles.plate}>{children}</View>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: screenGutter, paddingBottom: space.lg, gap: space.md },
  header: { flexDirection: 'row', alignItems: 'center', gap: space.lg, marginBottom: space.sm },
  names: { flex: 1, gap: space.xs },
  name: { ...type.title, color: colors.text },
  plate: {
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    gap: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  row: { minHeight: touchMin, flexDirection: 'row', alignItems: 'center', gap: space.md },
  switchWords: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: touchMin },
  section: { ...type.subtitle, color: colors.text, marginTop: space.md },
  label: { ...type.body, flex: 1, color: colors.text },
  value: { ...type.caption, color: colors.textMuted },
  choices: { flexDirection: 'row', gap: space.xs },
  choice: {
    minHeight: touchMin,
    justifyContent: 'center',
    paddingHorizontal: space.md,
    borderRadius: radius.sm,
  },
  chosen: { backgroundColor: colors.controlActiveFill },
  choiceText: { ...type.caption, color: colors.textMuted },
  chosenText: { color: colors.text },
});
