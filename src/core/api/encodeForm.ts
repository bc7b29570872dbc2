/** As browsers write a name between quotes. */
const quote = (name: string) => `"${name.replace(/["\r\n]/g, (sign) => encodeURIComponent(sign))}"`;

/**
 * Writes a request's form as browsers do. Expo's `fetch` would encode the names of its files, and people would read
 * "Lesson%20plan.pdf".
 */
export async function encodeForm(request: RequestInit): Promise<RequestInit> {
  // Any other body goes out untouched, as the very same object.
  if (!(request.body instanceof FormData)) return request;
  const boundary = `form-${Math.random().toString(36).slice(2)}${Math.random().toString(36).slice(2)}`;
  const encoder = new TextEncoder();
  const pieces: Uint8Array[] = [];
  for (const [name, value] of request.body.entries()) {
    const start = `--${boundary}\r\nContent-Disposition: form-data; name=${quote(name)}`;
    if (typeof value === 'string') pieces.push(encoder.encode(`${start}\r\n\r\n${value}\r\n`));
    else {
      const type = value.type || 'application/octet-stream';
      // The content goes between its header and the closing line break as raw bytes, since
      // encoding it as text would spoil binary files.
      pieces.push(
        encoder.encode(`${start}; filename=${quote(value.name)}\r\nContent-Type: ${type}\r\n\r\n`),
        new Uint8Array(await value.arrayBuffer()),
        encoder.encode('\r\n'),
      );
    }
  }
  // The two hyphens at the end close the form. A form without entries consists of this line alone.
  pieces.push(encoder.encode(`--${boundary}--\r\n`));

  const body = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
  let end = 0;
  for (const piece of pieces) {
    body.set(piece, end);
    end += piece.length;
  }
  // A copy, so the caller's headers stay as they are. The type must be set here, because a reader
  // can split the body only by the boundary that was drawn above.
  const headers = new Headers(request.headers);
  headers.set('Content-Type', `multipart/form-data; boundary=${boundary}`);
  return { ...request, headers, body };
}
