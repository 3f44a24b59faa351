import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMe } from '@/api/meQuery';
import { useScannerState } from '@/api/stores/scannerStore';
import { useDeviceSoundStore } from '@/foundation/deviceSoundStore';
import { Heading } from '@/foundation/ui/Heading';
import { Plate } from '@/foundation/ui/Plate';
import { Press } from '@/foundation/ui/Press';
import { Row } from '@/foundation/ui/Row';
import { Screen } from '@/foundation/ui/Screen';
import { SwitchRow } from '@/foundation/ui/SwitchRow';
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

/** The profile tab: who plays, how far the scanner has come, the journal and the settings. */
export function ProfileScreen() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const router = useRouter();
  const guest = useSession((session) => session.accountKind === 'guest');
  const sound = useDeviceSoundStore();
  const entries = useActivityLogStore((log) => log.entries.length);
  const openLog = useActivityLogStore((log) => log.setPanelOpen);

  return (
    <Screen>
      <ScrollView
        contentContainerStyle={[styles.page, { paddingTop: insets.top + profileScreen.top }]}
        showsVerticalScrollIndicator={false}
      >
        <PlayerHeader />
        <Plate>
          <Row
            label={t('profile.entry.journal')}
            value={t('profile.entry.journalCount', { count: entries })}
            onPress={() => openLog(true)}
          />
        </Plate>
        {guest && (
          <Plate>
            <GoogleSignInControls note={t('profile.account.guestBody')} />
          </Plate>
        )}
        <Heading style={styles.section}>{t('profile.settingsSection')}</Heading>
        <Plate>
          <Row label={t('profile.language')}>
            <LanguageChoice />
          </Row>
          <SwitchRow
            label={t('profile.deviceSound')}
            value={sound.enabled}
            onChange={sound.setEnabled}
          />
        </Plate>
        <Heading style={styles.section}>{t('profile.aboutSection')}</Heading>
        <Plate>
          <Row label={t('profile.dataSources')} onPress={() => router.push('/data-sources')} />
        </Plate>
        {!guest && <GoogleSignInControls layout="profile" />}
      </ScrollView>
      <ActivityLogPanel showFab={false} />
    </Screen>
  );
}

function PlayerHeader() {
  const { t } = useTranslation();
  const router = useRouter();
  const lang = useLocaleStore((locale) => locale.lang);
  const user = useMe()?.user;
  const scanner = useScannerState();
  // Nobody is called by the fallback for the moment before the name is known.
  const name =
    user && (user.gameName?.[lang] || user.displayName?.trim() || t('profile.hero.nameFallback'));
  const toNext = scanner?.nextLevelXp != null;
  return (
    <View style={styles.header}>
      <Press label={t('looks.title')} onPress={() => router.push('/looks')}>
        <LevelSquare size="profile" scanner={scanner} />
      </Press>
      <View style={styles.names}>
        <Heading style={styles.name} fit={{ lines: 2, minScale: fit.minScale.text }}>
          {name ?? ''}
        </Heading>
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

function LanguageChoice() {
  const { lang: current, setLang } = useLocaleStore();
  return (
    <View style={styles.choices} role="radiogroup">
      {languages.map(({ lang, label }) => (
        <Press
          key={lang}
          label={label}
          role="radio"
          aria-checked={lang === current}
          drawnHeight={touchMin}
          onPress={() => setLang(lang)}
        >
          <View style={[styles.choice, lang === current && styles.chosen]}>
            <Text style={[styles.choiceText, lang === current && styles.chosenText]}>{label}</Text>
          </View>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: screenGutter, paddingBottom: space.lg, gap: space.md },
  header: { flexDirection: 'row', alignItems: 'center', gap: space.lg, marginBottom: space.sm },
  names: { flex: 1, gap: space.xs },
  name: { ...type.title, color: colors.text },
  section: { ...type.subtitle, color: colors.text, marginTop: space.md },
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
