/*
 * Encodes a form and lets the platform's own `Request` parse the bytes again, so the check is on
 * what a receiver reads, not on how the body is spelled.
 */
import { encodeForm } from './encodeForm';

test('files arrive under the names that people gave them, with all that they hold', async () => {
  const names = ['Lesson plan (1).pdf', 'Año “50%”.txt', 'say "hi"\r\nX: 1.txt'];
  // A line break and a byte that isn't valid UTF-8: content that went through a text encoder would
  // come back changed.
  const bytes = [0, 13, 10, 255];
  const body = new FormData();
  body.append('orgId', '5 & 6');
  for (const name of names) body.append('file', new Blob([new Uint8Array(bytes)], { type: 'a/b' }), name);

  const request = await encodeForm({ method: 'POST', headers: { Accept: '*/*' }, body });
  const sent = new Request('https://server.test', request);
  expect(sent.headers.get('accept')).toBe('*/*');
  const fields = [...((await sent.formData()) as unknown as typeof body).entries()].map(async ([field, value]) =>
    typeof value === 'string'
      ? [field, value]
      : [field, value.name, value.type, ...new Uint8Array(await value.arrayBuffer())],
  );
  expect(await Promise.all(fields)).toEqual([
    ['orgId', '5 & 6'],
    ...names.map((name) => ['file', name, 'a/b', ...bytes]),
  ]);
});
