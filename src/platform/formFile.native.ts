import type { LocalFile } from './formFile';

export async function appendFile(form: FormData, part: string, file: LocalFile, fileName: string) {
  // React Native's form takes a description of the file in place of its content.
  form.append(part, { uri: file.uri, type: file.type, name: fileName } as unknown as Blob);
}
