/*
 * Checks which names files are stored under: unsafe characters, leading dots, names with nothing
 * left, and names that are too long.
 */
import { safeFileName } from './safeFileName';

test.each([
  ['Lesson plan #5 (50%).pdf', 'Lesson plan #5 (50%).pdf'],
  ['../../Library/Preferences/a.plist', '_.._Library_Preferences_a.plist'],
  ['..\\..\\a.exe', '_.._a.exe'],
  ['/etc/hosts', '_etc_hosts'],
  ['a.pdf\u0000.exe', 'a.pdf_.exe'],
  ['a\u202efdp.exe', 'a_fdp.exe'],
  ['Who? "Me": 9:00', 'Who_ _Me__ 9_00'],
  ['.nomedia', 'nomedia'],
  ['..', 'file'],
  [' . ', 'file'],
  ['', 'file'],
])('"%s" is stored as "%s"', (name, stored) => {
  expect(safeFileName(name)).toBe(stored);
});

test('a name that no file system takes keeps its end', () => {
  // Each of these characters takes 3 bytes, so 65 of them and ".pdf" make 199; one more would pass
  // 200.
  const stored = safeFileName(`${'計画'.repeat(200)}.pdf`);
  expect(Buffer.byteLength(stored)).toBeLessThanOrEqual(200);
  expect(stored).toMatch(/^[計画]{60,}\.pdf$/);
  // The last 200 characters begin with the dot, which is then dropped.
  expect(safeFileName(`Plan.${'a'.repeat(199)}`)).toBe('a'.repeat(199));
});
