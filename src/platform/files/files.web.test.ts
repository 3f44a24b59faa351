import { documentFile } from './files.web';

describe('files in the browser', () => {
  it('writes, appends, measures in bytes, renames and deletes', () => {
    const log = documentFile('walk.log');
    expect(log.exists()).toBe(false);
    expect(log.size()).toBe(0);
    expect(() => log.readText()).toThrow();

    log.appendText('день\n');
    log.appendText('day\n');
    expect(log.readText()).toBe('день\nday\n');
    expect(log.size()).toBe(13);

    log.rename('walk.log.1');
    expect(log.exists()).toBe(false);
    expect(documentFile('walk.log.1').readText()).toBe('день\nday\n');

    documentFile('walk.log.1').delete();
    documentFile('walk.log.1').delete();
    expect(documentFile('walk.log.1').exists()).toBe(false);
  });

  it('does not replace another file by renaming', () => {
    documentFile('new').writeText('new');
    documentFile('old').writeText('old');
    expect(() => documentFile('new').rename('old')).toThrow();
    expect(documentFile('new').readText()).toBe('new');
    expect(documentFile('old').readText()).toBe('old');
  });
});
