/** A document that the person chose on the phone. */
export type FilePick = {
  name: string;
  /** Its MIME type; empty when the phone doesn't know it. */
  type: string;
  uri: string;
  /** In bytes, when it is known. */
  size?: number;
  /** For a form's body. */
  file: Blob;
};
