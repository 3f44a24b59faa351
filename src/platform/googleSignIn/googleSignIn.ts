import { GoogleSignin } from '@react-native-google-signin/google-signin';
import Constants, { ExecutionEnvironment } from 'expo-constants';
import { type GoogleSignIn, signInCancelled } from './googleSignInTypes';

/** Expo Go signs in with its own Android package name, not with the app's. */
const inDevelopmentShell = Constants.executionEnvironment === ExecutionEnvironment.StoreClient;

export const googleSignIn: GoogleSignIn = {
  isSetUp: ({ web, android }) => web !== '' && (inDevelopmentShell || android !== ''),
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
