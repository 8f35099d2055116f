import { outdatedNotes } from './textNotes';

test('beside each key stands its text; `npm run notes` writes them', () => {
  expect(outdatedNotes().map(({ file }) => file)).toEqual([]);
});
