/** The platform keeps a docx file as plain bytes, so that is what its type means. */
const kindsByType: Record<string, string> = {
  'application/msword': 'doc',
  'application/octet-stream': 'docx',
  'application/pdf': 'pdf',
  'image/jpeg': 'jpg',
};

/** The kinds that can be shown, with the types by which other apps know them. */
export const documentTypes = new Map([
  ['pdf', 'application/pdf'],
  ['doc', 'application/msword'],
  ['docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['xls', 'application/vnd.ms-excel'],
]);

export function getFileSuffix(contentType: string | null) {
  const type = (contentType ?? '').replace(/;.*/, '').trim().toLowerCase();
  return Object.hasOwn(kindsByType, type) ? kindsByType[type] : undefined;
}

/** A name from the server must neither lead out of its folder nor hide its file. */
export function localNameOf(fileName: string, kind: string) {
  const name = fileName.replace(/[\\/:]/g, '').replace(/^[.\s]+/, '') || kind;
  return name.toLowerCase().endsWith(`.${kind}`) ? name : `${name}.${kind}`;
}
