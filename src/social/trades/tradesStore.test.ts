import { accessToken, answer, scriptedServer } from '@/api/testing/scriptedServer';
import { complete } from '@/contract/complete';
import { incomingTradesAnswer } from '@/contract/trades';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { refreshIncomingTrades } from './incomingTradesQuery';
import { useTradesStore } from './tradesStore';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');

const server = scriptedServer();

test('a known box shows its names in another language after a change, and after the change back', async () => {
  useSession.getState().setSession(accessToken('player'), 'account');
  useSession.setState({ sessionHydrated: true });
  for (const [lang, name] of [
    ['en', 'Mammoth'],
    ['ru', 'Мамонт'],
    ['en', 'Mammoth'],
  ] as const) {
    useLocaleStore.getState().setLang(lang);
    const items = [{ id: 'trade', gave: { name } }];
    server.on('GET /v1/me/trades/incoming', answer(200, complete(incomingTradesAnswer, { items })));
    await refreshIncomingTrades({ fresh: false });
    expect(useTradesStore.getState().boxes.trade?.box.gave).toEqual({ name });
  }
});
