/** A file of the device as the upload takes it. */
export interface LocalFile {
  uri: string;
  type: string;
  name: string;
}

/** Adds the file's content to a form; a browser has to read it first. */
export declare function appendFile(form: FormData, part: string, file: LocalFile, fileName: string): Promise<void>;
