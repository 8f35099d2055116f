const reasons = new Set<() => boolean>();

export function askBeforeUnload(isWanted: () => boolean) {
  reasons.add(isWanted);
  // One handler for all, which `addressOpener` can put aside.
  window.onbeforeunload = () => [...reasons].some((isReason) => isReason()) || undefined;
  return () => void reasons.delete(isWanted);
}
