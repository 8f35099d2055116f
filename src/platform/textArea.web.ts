import type { TextInput, View } from 'react-native';

export function goToEnd(input: TextInput | null) {
  if (input instanceof HTMLTextAreaElement && input.selectionEnd === 0)
    input.setSelectionRange(input.value.length, input.value.length);
}

export function fitLines(row: View | null) {
  const area = row instanceof HTMLElement && row.querySelector('textarea');
  if (!area) return;
  const style = getComputedStyle(area);
  // Newer browsers need no measuring, and it would hold up each key. On a hidden page there is no height.
  if (style.fieldSizing === 'content' || !area.clientHeight) return;
  // The row keeps its height while the text is measured: otherwise a page that is scrolled to its end would jump.
  row.style.minHeight = `${row.offsetHeight}px`;
  area.rows = 1;
  area.rows += Math.round((area.scrollHeight - area.clientHeight) / Number.parseFloat(style.lineHeight));
  row.style.minHeight = '';
}
