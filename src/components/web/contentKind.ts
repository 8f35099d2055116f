import { useEffect, useState } from 'react';
import { isTrustedUrl } from '@/net/trustedHosts';
import { uncached } from '@/net/uncached';
import { withTimeout } from '@/utils/withTimeout';

/** Timeout in ms: on a dead connection a phone would wait for the response for ever. */
const PATIENCE = 20_000;

/** `file` is any other upload: nobody has looked at what it holds. `lost`: the platform has not said what it is. */
export type ContentKind = 'page' | 'pdf' | 'picture' | 'file' | 'lost';

/** The links of the platform's files do not tell what they lead to. */
const isFileLink = (url: string) => isTrustedUrl(url) && /^[^?#]*\/File\/\w*GetFile\/?\?/i.test(url);

function kindOfType(contentType: string): ContentKind {
  // A file without a type can only be shown if it is a PDF.
  if (/^application\/(pdf|octet-stream)\s*([;,]|$)/i.test(contentType)) return 'pdf';
  return /^image\//i.test(contentType) ? 'picture' : 'file';
}

function kindByName(url: string): ContentKind {
  if (url.startsWith('data:')) return kindOfType(url.slice('data:'.length));
  const path = url.replace(/[?#].*/, '');
  if (/\.pdf$/i.test(path)) return 'pdf';
  return /\.(png|jpe?g|gif|webp)$/i.test(path) ? 'picture' : 'page';
}

/** Returns what lies at the address (undefined while the platform is asked), and a function that asks again. */
export function useContentKind(url: string): [ContentKind | undefined, askAgain: () => void] {
  const [answer, setAnswer] = useState<{ url: string; kind: ContentKind }>();
  const kind = isFileLink(url) ? (answer?.url === url ? answer.kind : undefined) : kindByName(url);
  useEffect(() => {
    if (kind) return;
    const request = new AbortController();
    void withTimeout(fetch(url, uncached({ signal: request.signal })), PATIENCE, 'The platform does not answer.')
      .then(({ ok, headers }) => (ok ? kindOfType(headers.get('Content-Type') ?? '') : 'lost'))
      .catch(() => 'lost' as const)
      .then((found) => {
        if (!request.signal.aborted) setAnswer({ url, kind: found });
        // Only the headers of the response are needed.
        request.abort();
      });
    return () => request.abort();
  }, [url, kind]);
  return [kind, () => setAnswer(undefined)];
}
