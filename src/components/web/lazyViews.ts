/** For callers that are loaded with the client's start. The code of these views is loaded when one is first drawn. */
import { lazyView } from '@/shell/base/lazyView';

export const WebViewSwitch = lazyView(async () => ({ default: (await import('./WebViewSwitch')).WebViewSwitch }));

export const PdfView = lazyView(async () => ({ default: (await import('./PdfView')).PdfView }));
