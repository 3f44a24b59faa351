import { withWrapPoints } from './Text';

it.each([
  ['30 s', '30\u00a0s'],
  ['юго-западу', 'юго-западу'],
  ['востоко-северо-востоку', 'востоко-\u200cсеверо-\u200cвостоку'],
])('%s wraps only where it may', (text, wrapped) => {
  expect(withWrapPoints(text)).toBe(wrapped);
});
