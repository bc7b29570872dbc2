import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';

const vendor = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons';

/** A set's glyphs that are named anywhere in the source, with a font of these alone: the whole sets hold 9,000 icons. */
export async function iconFont(set) {
  const all = JSON.parse(readFileSync(`${vendor}/glyphmaps/${set}.json`, 'utf8'));
  const glyphs = Object.fromEntries(
    [...textsOfSource()].filter((text) => Object.hasOwn(all, text)).map((text) => [text, all[text]]),
  );
  const text = String.fromCodePoint(...Object.values(glyphs));
  const font = await subsetFont(readFileSync(`${vendor}/Fonts/${set}.ttf`), text, { targetFormat: 'truetype' });
  return { glyphs, font };
}

/** What stands in quotes and looks like an icon's name. */
function textsOfSource() {
  const files = readdirSync('src', { recursive: true }).filter((path) => /(?<!\.generated|\.test)\.tsx?$/.test(path));
  const texts = files.flatMap(
    (path) => readFileSync(join('src', path), 'utf8').match(/(?<=(['"]))[\w-]+(?=\1)/g) ?? [],
  );
  return new Set(texts.sort());
}
