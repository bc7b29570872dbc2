/*
 * Opens the browser's file dialog and passes on the chosen files, or an empty list when `assets`
 * is null.
 */
import { getDocumentAsync } from 'expo-document-picker';
import type { FilePick } from './FilePick';

export async function pickFiles(types: string[]): Promise<FilePick[]> {
  // No base64 text is needed, as `file` gives the bytes.
  const { assets } = await getDocumentAsync({ type: types, multiple: true, base64: false });
  return (assets ?? []).map(({ name, mimeType = '', uri, size, file }) => ({
    name,
    type: mimeType,
    uri,
    size,
    file: file as File,
  }));
}
