/*
 * Downloads a file by reading the answer piece by piece, reporting progress after each, and then
 * hands the whole to the browser through a link that is clicked by code.
 */
import type { Download } from './Download';
import { safeFileName } from './safeFileName';

export type { FilePick } from './FilePick';
export { pickFiles } from './pickFiles.web';

export const askToStoreFiles = async () => true;

/** The browser saves the file among its downloads. */
export const downloadFile = async ({ url, fileName, mimeType, onProgress }: Download) => {
  const response = await fetch(url);
  // `fetch` doesn't fail for an answer such as 404, whose error page would otherwise be saved as
  // the file.
  if (!response.ok || !response.body) throw new Error(`The server answered ${response.status}`);
  // Without the header this is -1, which `onProgress` takes as an unknown length.
  const expected = Number(response.headers.get('content-length') ?? -1);
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let received = 0;
  const reader = response.body.getReader();
  for (let { done, value } = await reader.read(); !done && value; { done, value } = await reader.read()) {
    parts.push(value);
    received += value.length;
    onProgress(received, expected);
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob(parts, { type: mimeType }));
  link.download = safeFileName(fileName);
  link.click();
  URL.revokeObjectURL(link.href);
};
