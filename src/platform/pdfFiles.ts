import type { WebSource } from './webView';

/** The page that draws PDF documents; `scripts/pdfViewer.ts` makes it. */
export declare function pdfViewerSource(): Promise<WebSource>;

/** The content of a file at a web address or on this device, as Base64. */
export declare function readAsBase64(address: string): Promise<string>;
