const reasons = new Set<() => boolean>();

export function askBeforeUnload(isWanted: () => boolean) {
  reasons.add(isWanted);
  // One handler for all: a restart by the client itself takes it away.
  window.onbeforeunload = () => [...reasons].some((isWanted) => isWanted()) || undefined;
  return () => void reasons.delete(isWanted);
}
