import type { Page } from '@playwright/test';

/** Writes a word as a Chinese keyboard does: its letters stand in the input until the driver takes the word. */
export async function compose(page: Page, letters: string, word: string) {
  const keyboard = await page.context().newCDPSession(page);
  for (let end = 1; end <= letters.length; end++) {
    const text = letters.slice(0, end);
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end });
  }
  await keyboard.send('Input.insertText', { text: word });
  await keyboard.detach();
}
