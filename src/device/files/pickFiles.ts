import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';
import type { FilePick } from './FilePick';

/** Lets the person choose any number of documents of these MIME types. None when they change their mind. */
export async function pickFiles(types: string[]): Promise<FilePick[]> {
  const { assets } = await getDocumentAsync({ type: types, multiple: true });
  return (assets ?? []).map(({ name, mimeType = '', uri, size }) => {
    // The copy that the phone made bears another name, and is read only when it is sent.
    const file = { name, type: mimeType, arrayBuffer: () => new File(uri).arrayBuffer() } as unknown as Blob;
    return { name, type: mimeType, uri, size, file };
  });
}
