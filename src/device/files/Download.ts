export type Download = {
  url: string;
  /** As the file's owner named it. */
  fileName: string;
  mimeType: string;
  /** Gets bytes; where the server tells no length, `expected` is below 0. */
  onProgress: (received: number, expected: number) => void;
};
