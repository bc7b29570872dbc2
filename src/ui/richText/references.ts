// The characters from U+00A0 on, in order.
const LATIN =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute thorn yuml'.split(
    ' ',
  );

/**
 * Keys keep their case, because "Agrave" and "agrave" are different letters. The Latin names get
 * their code from their place in the list: "copy" has index 9, which gives U+00A9, so a name added
 * or removed in the middle shifts all after it.
 */
const characters = new Map([
  ...LATIN.map((name, index) => [name, String.fromCodePoint(0xa0 + index)] as const),
  ...Object.entries({
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    lsquo: '‘',
    rsquo: '’',
    sbquo: '‚',
    ldquo: '“',
    rdquo: '”',
    bdquo: '„',
    ndash: '–',
    mdash: '—',
    hellip: '…',
    bull: '•',
    euro: '€',
    trade: '™',
    larr: '←',
    rarr: '→',
    minus: '−',
    le: '≤',
    ge: '≥',
    ne: '≠',
  }),
]);

/**
 * The semicolon is required, so "AT&T" stays as it is. A match fills just one of the three groups.
 */
const REFERENCE = /&(?:#(\d+)|#x([\da-f]+)|([a-z][a-z\d]*));/gi;

/** Writes out the characters that HTML names or numbers; what it doesn't know stays as it stands. */
export const readReferences = (text: string) =>
  text.replace(REFERENCE, (reference, decimal?: string, hexadecimal?: string, name?: string) => {
    if (name) return characters.get(name) ?? reference;
    // "&#8217;" and "&#x2019;" both come to 8217.
    const code = decimal ? Number(decimal) : Number.parseInt(hexadecimal ?? '', 16);
    // `String.fromCodePoint` throws above 0x10ffff, so the range is checked first. Zero and
    // numbers too large become the replacement character.
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '\ufffd';
  });
