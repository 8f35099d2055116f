import { PageArea } from './PageArea';
import { pageSource } from './pageSource';

export interface HtmlViewProps {
  /** Without any the view stays empty. */
  html: string | null | undefined;
  /** For screen readers. */
  title?: string;
}

/** A text from the platform's editor. It runs no scripts, and its links open outside. It fills its parent. */
export function HtmlView({ html, title }: HtmlViewProps) {
  const source = pageSource({ html: html ?? '' });
  return source ? <PageArea source={source} title={title} runsScripts={false} startInLoadingState={false} /> : null;
}
