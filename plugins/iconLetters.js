/**
 * The icon typefaces hold thousands of signs, and the game draws a few dozen. Packages get typefaces and name
 * tables with those that the code names, so that a new sign is packed by being used.
 */
const { createHash } = require('node:crypto');
const fs = require('node:fs');
const path = require('node:path');
const { insidePackage } = require('./insidePackage.js');

const root = path.join(__dirname, '..');
const library = '@expo/vector-icons/build/vendor/react-native-vector-icons';
const made = path.join(root, 'build', 'letters');
const sets = ['Ionicons', 'MaterialCommunityIcons'];

/** Where names stand: the app, and the world whose looks and stones bring signs of their own. */
const places = ['src', 'server/world'];

/** Another server may give a look or a stone a sign of its own: all with names of one word are there for it. */
const isPlain = (name) => !name.includes('-');

/** Every text in quotes, whole or behind the "ion:" and "mci:" of a look. */
const quoted = /(['"`])(?:ion:|mci:)?([a-z0-9-]+)\1/g;

function wordsOfCode() {
  const words = new Set();
  for (const place of places) {
    for (const file of fs.readdirSync(path.join(root, place), { recursive: true })) {
      if (!/\.tsx?$/.test(file) || /\.test\.tsx?$/.test(file)) continue;
      const code = fs.readFileSync(path.join(root, place, file), 'utf8');
      for (const [, , word] of code.matchAll(quoted)) words.add(word);
    }
  }
  return words;
}

const sum = (table) => {
  let total = 0;
  for (let at = 0; at < table.length; at += 4) total = (total + table.readUInt32BE(at)) >>> 0;
  return total;
};
const padded = (table) => Buffer.concat([table, Buffer.alloc(-table.length & 3)]);

/** The table from characters to glyphs, in the form that knows all of Unicode. */
function charactersOf(glyphs) {
  const groups = glyphs.flatMap(([code, glyph]) => [code, code, glyph]);
  const length = 16 + 4 * groups.length;
  const numbers = [1, 0x0003000a, 12, 0x000c0000, length, 0, glyphs.length, ...groups];
  const table = Buffer.alloc(4 * numbers.length);
  for (const [i, number] of numbers.entries()) table.writeUInt32BE(number, 4 * i);
  return table;
}

/** The same TrueType file with the drawings of `codes` only. All measures and places stay. */
function withLetters(file, codes) {
  const opentype = require('opentype.js');
  const whole = opentype.parse(file.buffer.slice(file.byteOffset, file.byteOffset + file.length));
  const glyphs = codes
    .map((code) => [code, whole.charToGlyphIndex(String.fromCodePoint(code))])
    .sort(([one], [other]) => one - other);
  const kept = new Set([0, ...glyphs.map(([, glyph]) => glyph)]);

  const tables = {};
  for (let i = 0, at = 12; i < file.readUInt16BE(4); i += 1, at += 16) {
    const from = file.readUInt32BE(at + 8);
    tables[file.toString('latin1', at, at + 4)] = file.subarray(
      from,
      from + file.readUInt32BE(at + 12),
    );
  }
  const count = tables.maxp.readUInt16BE(4);
  const isLong = tables.head.readInt16BE(50) === 1;
  const placeOf = (glyph) =>
    isLong ? tables.loca.readUInt32BE(4 * glyph) : 2 * tables.loca.readUInt16BE(2 * glyph);
  const drawings = [];
  const loca = Buffer.alloc(4 * (count + 1));
  let end = 0;
  for (let glyph = 0; glyph < count; glyph += 1) {
    const drawing = tables.glyf.subarray(placeOf(glyph), placeOf(glyph + 1));
    if (kept.has(glyph) && drawing.length > 0) {
      if (drawing.readInt16BE(0) < 0) throw new Error(`Sign ${glyph} is made of others`);
      drawings.push(padded(drawing));
      end += drawings.at(-1).length;
    }
    loca.writeUInt32BE(end, 4 * (glyph + 1));
  }
  const head = Buffer.from(tables.head);
  head.writeInt16BE(1, 50);
  head.writeUInt32BE(0, 8);
  // Without the names of all its signs.
  const post = Buffer.from(tables.post.subarray(0, 32));
  post.writeUInt32BE(0x00030000, 0);
  const glyf = Buffer.concat(drawings);
  Object.assign(tables, { cmap: charactersOf(glyphs), glyf, loca, head, post });
  for (const unused of ['GSUB', 'GPOS', 'GDEF', 'FFTM', 'DSIG']) delete tables[unused];

  const names = Object.keys(tables).sort();
  const directory = Buffer.alloc(12 + 16 * names.length);
  file.copy(directory, 0, 0, 4);
  const power = Math.floor(Math.log2(names.length));
  directory.writeUInt16BE(names.length, 4);
  directory.writeUInt16BE(16 * 2 ** power, 6);
  directory.writeUInt16BE(power, 8);
  directory.writeUInt16BE(16 * (names.length - 2 ** power), 10);
  let from = directory.length;
  names.forEach((name, i) => {
    const table = padded(tables[name]);
    directory.write(name, 12 + 16 * i, 'latin1');
    directory.writeUInt32BE(sum(table), 16 + 16 * i);
    directory.writeUInt32BE(from, 20 + 16 * i);
    directory.writeUInt32BE(tables[name].length, 24 + 16 * i);
    from += table.length;
  });
  const result = Buffer.concat([directory, ...names.map((name) => padded(tables[name]))]);
  const headAt = directory.readUInt32BE(20 + 16 * names.indexOf('head'));
  result.writeUInt32BE((0xb1b0afba - sum(result)) >>> 0, headAt + 8);
  return result;
}

/** Makes the typefaces for the code as it stands, and tells which file of theirs replaces which of the library. */
function iconLetters() {
  const words = wordsOfCode();
  const files = {};
  for (const set of sets) {
    const mapFile = insidePackage(`${library}/glyphmaps/${set}.json`);
    const fontFile = insidePackage(`${library}/Fonts/${set}.ttf`);
    const all = Object.entries(JSON.parse(fs.readFileSync(mapFile, 'utf8')));
    const used = all.filter(([name]) => words.has(name) || isPlain(name));
    const map = JSON.stringify(Object.fromEntries(used));
    const stamp = createHash('sha256')
      .update(map)
      .update(fs.readFileSync(__filename))
      .digest('hex');
    const folder = path.join(made, stamp.slice(0, 16));
    files[mapFile] = path.join(folder, `${set}.json`);
    files[fontFile] = path.join(folder, `${set}.ttf`);
    if (fs.existsSync(files[mapFile])) continue;
    fs.mkdirSync(folder, { recursive: true });
    const font = withLetters(
      fs.readFileSync(fontFile),
      used.map(([, code]) => code),
    );
    fs.writeFileSync(files[fontFile], font);
    fs.writeFileSync(files[mapFile], map);
  }
  return files;
}

/**
 * The one of tabs and keys, which a phone's system knows before the app's code runs: it holds the signs of the
 * moment in which the Android project was made, also in a debug build.
 */
const systemIcons = () => iconLetters()[insidePackage(`${library}/Fonts/Ionicons.ttf`)];

module.exports = { iconLetters, systemIcons };
