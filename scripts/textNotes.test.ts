import { outdatedNotes } from './textNotes';

test('behind each key stands its text; `npm run notes` writes them', () => {
  expect(outdatedNotes().map(({ file }) => file)).toEqual([]);
});
