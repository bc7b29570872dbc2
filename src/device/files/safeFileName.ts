// Separators, what a phone's shared storage refuses, and characters that end a name early or turn its end around.
// biome-ignore lint/suspicious/noControlCharactersInRegex: they are among them
const UNSAFE = /[/\\:*?"<>|\u0000-\u001f\u007f\u202a-\u202e\u2066-\u2069]/g;

/** In bytes. File systems take 255, of which the system needs some for a name of its own while it writes. */
const LONGEST = 200;

/** File names come from whoever uploaded the file: one visible part of a path, never a way out of its folder. */
export const safeFileName = (name: string) => {
  // The end tells what kind of file it is.
  const characters = Array.from(name.replace(UNSAFE, '_').trimEnd()).slice(-LONGEST);
  while (new TextEncoder().encode(characters.join('')).length > LONGEST) characters.shift();
  // A file whose name starts with a dot is hidden, and one named ".nomedia" hides the pictures around it.
  return characters.join('').replace(/^[\s.]+/, '') || 'file';
};
