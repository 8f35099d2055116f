import {
  type CSSProperties,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { holdPage } from './backKey.web';
import { isWebAddress } from './openAddress';
import type { WebSource, WebViewProps } from './webView';

/** A browser tells only when a load begins and ends. */
const BEGUN = 0.3;

/** In ms. Safari and Firefox tell nothing of a page that does not come; Chrome has told by then. */
const SILENCE = 2000;

/** Each source gets a frame of its own: a frame that is sent on would fill the history of the browser. */
export function WebView(props: WebViewProps) {
  const [reloads, setReloads] = useState(0);
  return <Frame key={reloads + JSON.stringify(props.source)} {...props} reload={() => setReloads(reloads + 1)} />;
}

function Frame({ ref, reload, ...props }: WebViewProps & { reload(): void }) {
  const { source } = props;
  const name = useId();
  const [content] = useState(() => contentOf(props));
  const frame = useRef<HTMLIFrameElement>(null);
  const form = useRef<HTMLFormElement>(null);
  const visited = useRef<string[]>([]);
  const hostAnswer = useRef<Promise<boolean>>(undefined);
  const hasLoaded = useRef(false);
  const isGivenUp = useRef(false);

  useImperativeHandle(ref, () => ({
    goBack() {
      const previous = visited.current.at(-2);
      if (previous) frame.current?.contentWindow?.location.replace(previous);
    },
    postMessage: (text) => frame.current?.contentWindow?.postMessage(text, '*'),
    reload,
  }));

  function arriveAt(url: string) {
    if (!/^https?:/.test(url) || url === visited.current.at(-1)) return;
    if (url === visited.current.at(-2)) visited.current.pop();
    else visited.current.push(url);
    props.onNavigation?.({ url, canGoBack: visited.current.length > 1 });
  }

  /** Whether the page may have failed. Only the first page can be in doubt, and only until it reports its address. */
  async function isInDoubt() {
    const answer = hostAnswer.current;
    hostAnswer.current = undefined;
    return (await answer) === false && visited.current.length === 0;
  }

  async function finishLoad() {
    const page = frame.current?.contentDocument;
    if (page?.URL === 'about:blank' && isPost(source)) return;
    hasLoaded.current = true;
    props.onProgress?.(1);
    // The browser's own error page looks like any page of another origin.
    if (!page && 'uri' in source && !navigator.onLine) return props.onError?.();
    const isDoubted = !page && (await isInDoubt());
    if (!frame.current) return;
    // Not told again after `giveUp`: the driver may have chosen to see the page, even an error page of the browser.
    if (isDoubted) return isGivenUp.current ? undefined : props.onDoubt?.();
    props.onLoad?.();
    if (!page) return;
    arriveAt(page.URL);
    page.defaultView?.addEventListener('hashchange', () => arriveAt(page.URL));
  }

  const hear = useEffectEvent(({ source: sender, data, origin }: MessageEvent) => {
    if (!sender || sender !== frame.current?.contentWindow) return;
    if (typeof data === 'string') props.onMessage?.({ data, url: origin });
    else if (typeof data?.address === 'string' && data.address.startsWith(`${origin}/`)) arriveAt(data.address);
  });

  const giveUp = useEffectEvent((isOffline: boolean) => {
    // A page that has reported its address has arrived, even if it never finishes loading.
    if (!frame.current || hasLoaded.current || visited.current.length > 0) return;
    isGivenUp.current = true;
    props.onProgress?.(1);
    if (isOffline) props.onError?.();
    else props.onDoubt?.();
  });

  const startLoad = useEffectEvent(() => {
    props.onLoadStart?.();
    props.onProgress?.(BEGUN);
    const isOffline = !navigator.onLine;
    if ('uri' in source && (props.onDoubt || isOffline)) {
      const answer = hostAnswers(source.uri);
      if (props.onDoubt) hostAnswer.current = answer;
      void answer.then((isThere) => isThere || setTimeout(() => giveUp(isOffline), SILENCE));
    }
    // A field named "submit" hides the form's own method.
    if (form.current) HTMLFormElement.prototype.submit.call(form.current);
  });

  // On a slow phone the page may have loaded before a plain effect would run.
  useLayoutEffect(() => {
    const listener = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listener);
    startLoad();
    return () => window.removeEventListener('message', listener);
  }, []);

  useEffect(() => {
    const entries = window.history.length;
    return () => {
      // The steps of a frame stay in the browser's history, and each would use up one press of its back button.
      if (visited.current.length > 1 || window.history.length !== entries) holdPage();
    };
  }, []);

  return (
    <>
      <iframe
        ref={frame}
        name={name}
        title={props.title}
        style={fill}
        sandbox={sandboxOf(props)}
        allow={props.usesCamera ? 'camera; microphone' : undefined}
        referrerPolicy="strict-origin"
        onLoad={finishLoad}
        {...content}
      />
      {isPost(source) && (
        <form ref={form} hidden method="post" action={source.uri} target={name}>
          {[...new URLSearchParams(source.body)].map(([field, value]) => (
            <input key={field} type="hidden" name={field} value={value} />
          ))}
        </form>
      )}
    </>
  );
}

const isPost = (source: WebSource): source is { uri: string; method: 'POST'; body?: string } =>
  'uri' in source && source.method === 'POST';

/**
 * Requests the site's icon, as every browser does, and not the page, which may be one that must be requested only once.
 * A host that forbids this with `Cross-Origin-Resource-Policy` cannot be told from one that is not there.
 */
async function hostAnswers(address: string) {
  if (!/^https?:/i.test(address)) return true;
  try {
    const icon = new URL('/favicon.ico', address).href;
    await fetch(icon, { method: 'HEAD', mode: 'no-cors', credentials: 'omit', cache: 'no-store' });
    return true;
  } catch {
    return false;
  }
}

/**
 * With `srcDoc` the HTML would have the client's origin. A sandbox against that would also take the origin of the bank
 * to which its form leads. So `bankForm.html` shows the HTML from a data address. That page has no policy: the HTML
 * would inherit it, and the client's own lets no script of the HTML run.
 */
function contentOf({ source, runsScripts }: WebViewProps) {
  if ('uri' in source) return isPost(source) ? {} : { src: source.uri };
  return runsScripts
    ? { src: `/bankForm.html#${encodeURIComponent(source.html)}` }
    : { srcDoc: withLinksOutside(source.html) };
}

/** A link to the web gets a window of its own, and any other leads nowhere. */
function withLinksOutside(html: string) {
  const text = new DOMParser().parseFromString(html, 'text/html');
  for (const link of Array.from(text.querySelectorAll('a, area'))) {
    if (!isWebAddress(link.getAttribute('href')?.trim() ?? '')) link.removeAttribute('href');
    link.removeAttribute('xlink:href');
    link.setAttribute('target', '_blank');
    link.setAttribute('rel', 'noopener noreferrer');
  }
  return (text.compatMode === 'BackCompat' ? '' : '<!doctype html>') + text.documentElement.outerHTML;
}

/** No page may ever replace the client itself. */
function sandboxOf({ source, runsScripts, isIsolated, reachesOut }: WebViewProps) {
  if (!runsScripts) return 'html' in source ? 'allow-popups allow-popups-to-escape-sandbox' : '';
  if (isIsolated) return 'allow-scripts';
  const page = 'allow-scripts allow-same-origin allow-forms';
  // A window that stayed in the sandbox could not open the client, nor any other page with an opener policy.
  const windows = 'allow-popups allow-popups-to-escape-sandbox';
  return reachesOut ? `${page} allow-modals ${windows} allow-top-navigation-to-custom-protocols` : page;
}

const fill: CSSProperties = { position: 'absolute', width: '100%', height: '100%', border: 0 };
