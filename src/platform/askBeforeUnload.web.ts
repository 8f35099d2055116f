const reasons = new Set<() => boolean>();

export function askBeforeUnload(isWanted: () => boolean) {
  reasons.add(isWanted);
  // One handler for all, which `addressOpener` can put aside.
  window.onbeforeunload = () => [...reasons].some((isWanted) => isWanted()) || undefined;
  return () => void reasons.delete(isWanted);
}
