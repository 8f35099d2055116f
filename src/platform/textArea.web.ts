import type { TextInput, View } from 'react-native';

export function goToEnd(input: TextInput | null) {
  const area = input as unknown as HTMLTextAreaElement | null;
  if (area?.selectionEnd === 0) area.setSelectionRange(area.value.length, area.value.length);
}

export function fitLines(row: View | null) {
  const room = row as unknown as HTMLElement | null;
  const area = room?.querySelector('textarea');
  if (!room || !area) return;
  const style = getComputedStyle(area);
  // Newer browsers need no measuring, and it would hold up each key. On a hidden page there is no height.
  if (style.fieldSizing === 'content' || !area.clientHeight) return;
  // Or a page that is scrolled to its end would be shorter for a moment, and jump at each key.
  room.style.minHeight = `${room.offsetHeight}px`;
  area.rows = 1;
  area.rows += Math.round((area.scrollHeight - area.clientHeight) / Number.parseFloat(style.lineHeight));
  room.style.minHeight = '';
}
