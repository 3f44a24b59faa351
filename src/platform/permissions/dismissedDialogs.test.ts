import { TurboModuleRegistry } from 'react-native';
import { correctDismissals } from './dismissedDialogs';

/**
 * Simulates Android's permission dialogs, and how Expo interprets them (`PermissionsService.kt`).
 */
function phoneThatAsks(answers: ('refuse' | 'dismiss')[]) {
  let refusals = 0;
  let isBlocked = false;
  const hasRationale = () => refusals === 1;
  const android = { shouldShowRequestPermissionRationale: async () => hasRationale() };
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue(android as never);
  const get = async () => ({ canAskAgain: !isBlocked });
  const request = async () => {
    if (refusals < 2 && answers.shift() === 'refuse') refusals += 1;
    isBlocked = !hasRationale();
    return get();
  };
  return correctDismissals('any', { get, request });
}

test.each([
  [['refuse'], true],
  [['refuse', 'refuse'], false],
  [['refuse', 'refuse', 'refuse'], false],
  [['dismiss'], true],
  [['dismiss', 'dismiss'], false],
  [['dismiss', 'refuse'], true],
  [['dismiss', 'refuse', 'refuse'], false],
  [['refuse', 'dismiss'], true],
] as const)('after %j, the app can ask again: %s', async (answers, expected) => {
  const phone = phoneThatAsks([...answers]);
  for (const _ of answers) expect(await phone.requestPermission()).toBeDefined();
  expect(await phone.getPermission()).toEqual({ canAskAgain: expected });
});

test('a double tap opens only one dialog', async () => {
  const answers: 'refuse'[] = ['refuse', 'refuse'];
  const phone = phoneThatAsks(answers);
  await Promise.all([phone.requestPermission(), phone.requestPermission()]);
  expect(answers).toHaveLength(1);
});
