import { glyphImage } from './glyphImage';

/** The files in the cache, with their contents in Base64. */
const mockFiles = new Map<string, string>();

jest.mock('@expo/vector-icons/Ionicons', () => ({
  getImageSource: async () => {
    mockFiles.set('file:///cache/1.png', 'AAEC');
    return { uri: 'file:///cache/1.png', width: 20, height: 24, scale: 3 };
  },
}));
jest.mock('expo-file-system', () => ({
  File: class {
    uri: string;
    constructor(uri: string) {
      this.uri = uri;
    }
    base64 = async () => mockFiles.get(this.uri);
    delete = () => mockFiles.delete(this.uri);
  },
}));

it('leaves no file in the cache', async () => {
  const image = await glyphImage('ionicons', 'help', 20, '#000000');
  expect(image).toEqual({ uri: 'data:image/png;base64,AAEC', scale: 3 });
  expect(mockFiles.size).toBe(0);
});
