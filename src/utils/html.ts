const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', "'": '&#39;', '"': '&quot;' };

const characters = new Map(Object.entries(entities).map(([character, entity]) => [entity, character]));
characters.set('&nbsp;', ' ');

/** The form in which the platform keeps a typed text: escaped, and without any white space. */
export const encodeHtml = (text: string | null | undefined) =>
  (text ?? '')
    .replace(/[&<>'"]/g, (character) => entities[character] ?? '')
    // Two telephone numbers would become one.
    .replace(/(\d)\s+(?=\d)/g, '$1&nbsp;')
    .replace(/\s/g, '');

/** What comes out may be markup again: show it as plain text, never in a web view. */
export const decodeHtml = (text: string | null | undefined) =>
  (text ?? '').replace(/&#?\w+;/g, (entity) => characters.get(entity) ?? entity);
