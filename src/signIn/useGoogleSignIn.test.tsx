import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { completeGoogleSignIn } from './googleSignInActions';
import { useGoogleSignIn } from './useGoogleSignIn';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/googleSignIn/googleSignIn', () => ({
  googleSignIn: {
    isSetUp: () => true,
    configure: () => {},
    checkPlayServices: async () => {},
    signIn: async () => ({ idToken: 'token'.repeat(11) }),
    signOut: jest.fn(),
  },
}));
jest.mock('./googleSignInActions', () => ({ completeGoogleSignIn: jest.fn() }));

const complete = jest.mocked(completeGoogleSignIn);

test('the next sign-in asks for an account if the server has rejected this one', async () => {
  const { result } = await renderHook(() => useGoogleSignIn(), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  const signIn = () => act(() => result.current.signIn());
  complete.mockRejectedValueOnce(new NetworkError('offline', '/v1/auth/google'));
  await signIn();
  expect(result.current.error).toBe('auth.networkError');
  complete.mockRejectedValueOnce(new ApiError('down', 503, 'GOOGLE_UNREACHABLE', null));
  await signIn();
  expect(result.current.error).toBe('auth.serverRejected');
  expect(googleSignIn.signOut).not.toHaveBeenCalled();
  complete.mockRejectedValueOnce(new ApiError('no', 401, 'GOOGLE_TOKEN_INVALID', null));
  await signIn();
  expect(result.current.error).toBe('auth.serverRejected');
  expect(googleSignIn.signOut).toHaveBeenCalledTimes(1);
  complete.mockResolvedValueOnce({ kind: 'alreadyLinked' });
  await signIn();
  expect(result.current.error).toBe('auth.alreadyLinked');
  expect(googleSignIn.signOut).toHaveBeenCalledTimes(2);
});
