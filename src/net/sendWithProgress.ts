import { Failure } from 'orvik-app-basic-module';

/** What the pipeline reads of an answer. */
type Answer = Pick<Response, 'status' | 'text'> & Partial<Pick<Response, 'headers'>>;

/** Hears how much of a file has left the device, from 0 to 1. */
export type ProgressListener = (share: number) => void;

/** How the sender of a file follows it. */
export interface UploadControl {
  onProgress?: ProgressListener;
  /** Stops the upload: it then fails, and the driver is told nothing. */
  signal?: AbortSignal;
}

/** Like `fetch`, which cannot tell how much it has sent. */
export const sendWithProgress = (
  url: string,
  { method = 'POST', headers, body, signal }: RequestInit,
  onProgress: ProgressListener,
) =>
  new Promise<Answer>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    for (const [name, value] of Object.entries(headers ?? {})) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total }) => total > 0 && onProgress(loaded / total);
    request.onload = () => resolve({ status: request.status, text: async () => request.responseText });
    request.onerror = () => reject(new Failure('unanswered'));
    request.onabort = () => reject(new Error('Aborted'));
    signal?.addEventListener('abort', () => request.abort());
    request.send(body as FormData);
  });
