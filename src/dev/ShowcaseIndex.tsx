import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '@/foundation/ui/Heading';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { auditedCases } from './auditedCases';
import { type CaseGroup, caseGroups } from './caseList';
import { openCase } from './openCase';
import { ShowcasePage } from './ShowcasePage';

declare global {
  /** For tests: the URLs of all cases, and a function that opens one without reloading the app. */
  var showcase:
    | { addresses: string[]; audited: readonly string[]; open: (address: string) => void }
    | undefined;
}

/** The showcase's first page, with a list of all cases. */
export function ShowcaseIndex() {
  const router = useRouter();
  useEffect(() => {
    globalThis.showcase = {
      addresses: caseGroups.flatMap(({ entries }) => entries.map(({ address }) => address)),
      audited: auditedCases,
      open: (address) => openCase(router, address),
    };
  }, [router]);
  return (
    <ShowcasePage title="SHOWCASE · DEV">
      {caseGroups.map((group) => (
        <Group key={group.title} {...group} onOpen={(address) => router.push(address)} />
      ))}
    </ShowcasePage>
  );
}

type GroupProps = CaseGroup & { onOpen: (address: string) => void };

const Group = ({ title, entries, onOpen }: GroupProps) => (
  <View>
    <Heading style={styles.title}>{title}</Heading>
    <View style={styles.entries}>
      {entries.map((entry) => (
        <Press
          key={entry.address}
          label={entry.title}
          drawnHeight={type.body.lineHeight}
          onPress={() => onOpen(entry.address)}
        >
          <Text style={styles.entry}>{entry.title}</Text>
        </Press>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { ...type.bodyStrong, color: colors.text, marginTop: space.lg },
  entries: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.lg, rowGap: space.sm },
  entry: { ...type.body, color: colors.action },
});
