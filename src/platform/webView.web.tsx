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

  /** Only the first page can be, and none that has said where it is. */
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
    // What comes late may be the browser's error page, and the driver may have chosen to see it.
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
    // A page that has said where it is has come, even if it never finishes.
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
 * Asks for the icon, as every browser does: the page itself may be one that must be asked for only once. A host that
 * forbids this with `Cross-Origin-Resource-Policy` cannot be told from one that is not there.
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
 * HTML given as `srcDoc` has the client's origin unless the sandbox takes every origin away, also that of the bank
 * to which a form goes on. Behind a data address it has none, and the bank keeps its own. A page of the site without a
 * policy leads there: from the client itself the HTML would inherit one that lets none of its scripts run.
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
