import { render, screen } from '@testing-library/react-native';
import { badge } from '@/api/testing/records';
import { ProfileEntryTiles } from './ProfileEntryTiles';

const mockBadges = [
  badge('streak', { grade: 3, maxGrade: 3 }),
  badge('walker', { grade: 1, maxGrade: 5 }),
];
jest.mock('@/badges/badgesQuery', () => ({ useBadges: () => ({ data: { badges: mockBadges } }) }));
jest.mock('@/badges/BadgeSigil', () => {
  const { Text } = jest.requireActual('react-native');
  return { BadgeSigil: ({ badgeKey }: { badgeKey: string }) => <Text>{badgeKey}</Text> };
});

it('shows and counts no badge that the badges screen hides', async () => {
  const open = () => {};
  await render(<ProfileEntryTiles onOpenLooks={open} onOpenBadges={open} onOpenJournal={open} />);
  expect(screen.queryByText('streak')).toBeNull();
  expect(screen.getByText('walker')).toBeTruthy();
  expect(screen.getByText('1 of 1')).toBeTruthy();
});
