import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { type GoogleSignIn, signInCancelled } from './googleSignInTypes';

export const googleSignIn: GoogleSignIn = {
  configure: ({ webClientId }) => GoogleSignin.configure({ webClientId, offlineAccess: false }),
  checkPlayServices: async () => {
    await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  },
  signIn: async () => {
    const answer = await GoogleSignin.signIn();
    if (answer.type === 'cancelled') {
      throw Object.assign(new Error('Sign-in cancelled'), { code: signInCancelled });
    }
    return { idToken: answer.data.idToken };
  },
  currentTokens: async () => ({ idToken: (await GoogleSignin.getTokens()).idToken }),
  signOut: async () => {
    await GoogleSignin.signOut();
  },
};
