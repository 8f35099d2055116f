import type { LocalCopy } from './localCopy';

export function makeLocalCopy(content: ArrayBuffer, name: string, type: string): LocalCopy {
  const uri = URL.createObjectURL(new Blob([content], { type }));
  return {
    uri,
    handOver: async () => Object.assign(document.createElement('a'), { href: uri, download: name }).click(),
    remove: () => URL.revokeObjectURL(uri),
  };
}
