/*
 * Tests the encoder by a round trip: the pattern is painted into pixels, and a separate decoder
 * has to read the same text from them. The decoder's module is loaded once, before the first
 * reading.
 */
import { readFileSync } from 'node:fs';
import { TextDecoder } from 'node:util';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { encodeCode128 } from './code128';

/**
 * Pixels for each module. The white margin on either side is ten modules, so 30 pixels.
 */
const SCALE = 3;
const QUIET = 10 * SCALE;

/** Draws the bars into a picture, and has an independent decoder read it. */
async function read(text: string) {
  // A refused text becomes an empty pattern and a white picture; nothing is found, and the
  // comparison fails.
  const pattern = encodeCode128(text) ?? '';
  const width = pattern.length * SCALE + 2 * QUIET;
  const height = 30;
  // Four bytes for each pixel, at first opaque white. Bars clear three of them and leave the
  // opacity: the first pixel of the first row starts after the margin, at byte 120.
  const data = new Uint8ClampedArray(width * height * 4).fill(255);
  for (let x = 0; x < pattern.length * SCALE; x += 1) {
    if (pattern[Math.floor(x / SCALE)] === '0') continue;
    for (let y = 0; y < height; y += 1) data.fill(0, 4 * (y * width + x + QUIET), 4 * (y * width + x + QUIET) + 3);
  }
  const [found] = await readBarcodes({ data, width, height, colorSpace: 'srgb' } as ImageData, {
    formats: ['Code128'],
  });
  return found?.text;
}

beforeAll(async () => {
  // The phone's own knows fewer alphabets than the decoder needs.
  Object.assign(globalThis, { TextDecoder });
  const wasmBinary = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  await prepareZXingModule({ overrides: { wasmBinary: wasmBinary.buffer as ArrayBuffer }, fireImmediately: true });
});

/**
 * The characters from the space, 32, to the tilde, 126. They are tested in two parts, of 48 and
 * 47.
 */
const printable = Array.from({ length: 95 }, (_, index) => String.fromCharCode(32 + index)).join('');

test.each([
  '774134',
  '12345',
  '07',
  'E1234',
  'E-2026-00417-x',
  '1234AB5678',
  printable.slice(0, 48),
  printable.slice(48),
  // Every pair of digits.
  ...[0, 1, 2, 3].map((quarter) =>
    Array.from({ length: 25 }, (_, index) => String(quarter * 25 + index).padStart(2, '0')).join(''),
  ),
])('a scanner reads %s', async (text) => {
  expect(await read(text)).toBe(text);
});

// Letters beyond the tilde are refused as a whole rather than left out.
test('what no badge number can be has no barcode', () => {
  expect(encodeCode128('Łódź')).toBeUndefined();
});
