import type { LocalFile } from './formFile';

export async function appendFile(form: FormData, part: string, file: LocalFile, fileName: string) {
  const content = await fetch(file.uri).then((response) => response.blob());
  form.append(part, new Blob([content], { type: file.type }), fileName);
}
