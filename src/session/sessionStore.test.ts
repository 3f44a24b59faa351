import { applyMeAccountKind, onPlayerChange, useSession } from './sessionStore';

const session = () => useSession.getState();

beforeEach(() => useSession.setState(useSession.getInitialState()));

test('keeps the identity when the token changes, but not when the player changes', () => {
  const heard: string[] = [];
  const stops = [
    onPlayerChange(() => heard.push('first')),
    useSession.subscribe((now, before) => {
      if (now.identity !== before.identity) heard.push('screen');
    }),
    onPlayerChange(() => heard.push('second')),
  ];
  const after = (change: () => void) => {
    heard.length = 0;
    const before = session().identity;
    change();
    return [session().identity - before, heard.join()];
  };
  const { setSession, setAccessToken, signOutWithReason } = session();
  expect(after(() => setSession('guest', 'guest'))).toEqual([1, 'screen']);
  expect(after(() => setAccessToken('guest, renewed'))).toEqual([0, '']);
  expect(after(() => setSession('linked', 'account', 'last'))).toEqual([0, '']);
  expect(after(() => setSession('other', 'account'))).toEqual([1, 'first,second,screen']);
  expect(after(() => signOutWithReason('expired'))).toEqual([1, 'first,second,screen']);
  expect(after(() => setAccessToken(null))).toEqual([0, '']);
  for (const stop of stops) stop();
});

test('ignores a response that belongs to the previous player', () => {
  session().setSession('a', 'guest');
  const { identity } = session();
  applyMeAccountKind(undefined, identity);
  expect(session().accountKind).toBe('guest');
  session().setLinking(true);
  applyMeAccountKind(false, identity);
  expect(session().accountKind).toBe('guest');
  session().setLinking(false);
  applyMeAccountKind(false, identity);
  expect(session().accountKind).toBe('account');

  session().setSession('b', 'account');
  applyMeAccountKind(true, identity);
  expect(session().accountKind).toBe('account');
});
