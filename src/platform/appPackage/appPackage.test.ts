import { appPackage } from './appPackage';

const mockTask = { cancel: jest.fn(), downloadAsync: jest.fn() };
let mockReport: (progress: { bytesWritten: number; totalBytes: number }) => void;

jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  Directory: class {
    create() {}
  },
  File: class {
    exists = false;
    static createDownloadTask(_url: string, _file: object, options: { onProgress: never }) {
      mockReport = options.onProgress;
      return mockTask;
    }
  },
}));

const start = () => {
  const heard = jest.fn();
  return { heard, ended: appPackage.file('a.apk').download('https://a.example', 100, heard) };
};

it.each([
  ['exceeds the limit', { bytesWritten: 101, totalBytes: -1 }],
  ['declares a size above the limit', { bytesWritten: 8, totalBytes: 101 }],
])('cancels a download that %s, even if its promise never settles', async (_, progress) => {
  mockTask.downloadAsync.mockReturnValue(new Promise(() => {}));
  const { heard, ended } = start();
  mockReport({ bytesWritten: 50, totalBytes: -1 });
  mockReport(progress);
  expect(await ended).toBe(false);
  expect(mockTask.cancel).toHaveBeenCalled();
  expect(heard.mock.calls).toEqual([[50]]);
});

it('rejects if the connection is lost', async () => {
  mockTask.downloadAsync.mockRejectedValue(new Error('lost'));
  await expect(start().ended).rejects.toThrow('lost');
});
