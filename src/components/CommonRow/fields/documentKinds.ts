import { documentTypes } from '@/shell/files/ImageFileUtil';

/** The content types with which the platform delivers files, by their suffix. */
const storedTypes = Object.entries({ ...documentTypes, jpg: 'image/jpeg' });

/** The kinds that can be shown, with the types by which other apps know them. */
export const shownKinds = new Map([
  ['pdf', 'application/pdf'],
  ['doc', 'application/msword'],
  ['docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['xls', 'application/vnd.ms-excel'],
]);

export function getFileSuffix(contentType: string | null) {
  const type = (contentType ?? '').replace(/;.*/, '').trim().toLowerCase();
  return storedTypes.find(([, stored]) => stored === type)?.[0];
}

/** A name from the server must neither lead out of its folder nor hide its file. */
export function localNameOf(fileName: string, kind: string) {
  const name = fileName.replace(/[\\/:]/g, '').replace(/^[.\s]+/, '') || kind;
  return name.toLowerCase().endsWith(`.${kind}`) ? name : `${name}.${kind}`;
}
