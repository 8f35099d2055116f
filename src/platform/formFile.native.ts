import { File } from 'expo-file-system';
import type { LocalFile } from './formFile';

export async function appendFile(form: FormData, part: string, file: LocalFile, fileName: string) {
  const content = await new File(file.uri).bytes();
  // Expo's `fetch` asks a part for its bytes; it refuses one that only names the file's place.
  form.append(part, { name: fileName, type: file.type, bytes: async () => content } as unknown as Blob);
}
