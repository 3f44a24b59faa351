import '@/i18n/i18n';

import { render, screen } from '@testing-library/react-native';
import { badge } from '@/api/testing/records';
import { BadgeTile } from './BadgeTile';

test('players with a screen reader hear which badge is new', async () => {
  const tile = { badge: badge('streak', { grade: 1 }), width: 100, height: 160, scale: 1 };
  await render(<BadgeTile {...tile} isNew onPress={() => {}} />);
  expect(screen.getByRole('button', { name: /, new$/ })).toBeTruthy();
});
