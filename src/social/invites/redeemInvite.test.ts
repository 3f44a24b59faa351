import { onServerReturn } from '@/api/serverReturn';
import { accessToken, answer, scriptedServer } from '@/api/testing/scriptedServer';
import { useSession } from '@/session/sessionStore';
import { submitInviteCode } from './redeemInviteActions';

jest.mock('@/api/serverReturn');
jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const server = scriptedServer();
const call = 'POST /v1/me/invite/redeem';

test('redeems no codes after a 404, until the server returns: a proxy may have sent it', async () => {
  useSession.getState().setSession(accessToken('player'), 'account');
  server.on(call, answer(404, ''), answer(200, { invitedBy: { name: 'Ann' } }));
  const submit = async () => (await submitInviteCode('ABC123')).kind;
  expect([await submit(), await submit()]).toEqual(['later', 'later']);
  expect(server.heard).toHaveLength(1);
  for (const [listener] of jest.mocked(onServerReturn).mock.calls) listener();
  expect(await submit()).toBe('accepted');
});

test("does not redeem a player's code for the next player", async () => {
  useSession.getState().setSession(accessToken('anna'), 'account');
  server.on(call, answer(200, { invitedBy: { name: 'Ann' } }));
  const result = submitInviteCode('ABC124');
  useSession.getState().setSession(accessToken('boris'), 'account');
  expect((await result).kind).toBe('later');
  expect(server.heard).toEqual([]);
});
