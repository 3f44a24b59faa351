import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import { type GoogleSignIn, signInCancelled } from './googleSignInTypes';

/** Simulated Google accounts. Only the local server accepts their tokens. */
const accounts = [
  { sub: '100000000000000000001', name: 'Mary Anning', email: 'mary@example.com' },
  { sub: '100000000000000000002', name: 'Иван Ефремов', email: 'ivan@example.com' },
  { sub: '100000000000000000003', name: 'Wang Xiaoping', email: 'wang@example.com' },
];

function base64Url(value: object): string {
  const bytes = new TextEncoder().encode(JSON.stringify(value));
  return btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
}

function idTokenOf(account: (typeof accounts)[number]): string {
  const head = base64Url({ alg: 'none', typ: 'JWT' });
  return `${head}.${base64Url({ iss: 'dev-stand-in', ...account })}.unsigned`;
}

let signedIn: string | null = null;

export const googleSignIn: GoogleSignIn = {
  isSetUp: () => true,
  configure: () => {},
  checkPlayServices: async () => {},
  signIn: async () => {
    const { choice } = showSystemDialog({
      title: systemWord('chooseAccount'),
      message: systemWord('toApp'),
      buttons: accounts.map(({ name, email }) => `${name}\n${email}`),
      list: true,
    });
    const account = accounts[(await choice) ?? -1];
    if (!account) throw Object.assign(new Error('Sign-in cancelled'), { code: signInCancelled });
    signedIn = idTokenOf(account);
    return { idToken: signedIn };
  },
  currentTokens: async () => ({ idToken: signedIn }),
  signOut: async () => {
    signedIn = null;
  },
};
